namespace vrk.core.ids;

/// <summary>Names a player's place in a draft.</summary>
public sealed class DraftEntryID : TypedID
{
    public DraftEntryID(string id)
        : base(id)
    {
    }

    public DraftEntryID(Guid id)
        : base(id)
    {
    }

    public static DraftEntryID CreateID(string id) => new(id);
}
