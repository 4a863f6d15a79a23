namespace vrk.core.ids;

/// <summary>Names a part of a round that is played by itself.</summary>
public sealed class TournamentSubRoundID : TypedID
{
    public TournamentSubRoundID(string id)
        : base(id)
    {
    }

    public TournamentSubRoundID(Guid id)
        : base(id)
    {
    }

    public static TournamentSubRoundID CreateID(string id) => new(id);
}
