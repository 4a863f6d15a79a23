namespace vrk.core.ids;

/// <summary>Names one of the groups into which the players of a large tournament are split.</summary>
public sealed class TournamentShardID : TypedID
{
    public TournamentShardID(string id)
        : base(id)
    {
    }

    public TournamentShardID(Guid id)
        : base(id)
    {
    }

    public static TournamentShardID CreateID(string id) => new(id);
}
