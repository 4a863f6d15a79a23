namespace vrk.core.ids;

/// <summary>Names a choice among the prizes of a tournament.</summary>
public sealed class TournamentRewardSelectionID : TypedID
{
    public TournamentRewardSelectionID(string id)
        : base(id)
    {
    }

    public TournamentRewardSelectionID(Guid id)
        : base(id)
    {
    }

    public static TournamentRewardSelectionID CreateID(string id) => new(id);
}
