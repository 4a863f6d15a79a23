namespace vrk.core.ids;

/// <summary>Names a player's place in a tournament.</summary>
public sealed class TournamentEntryID : TypedID
{
    public TournamentEntryID(string id)
        : base(id)
    {
    }

    public TournamentEntryID(Guid id)
        : base(id)
    {
    }

    public static TournamentEntryID CreateID(string id) => new(id);
}
