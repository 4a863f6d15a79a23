using vrk.core.ids;

namespace vrk.core.collection;

/// <summary>Names one copy that a player owns.</summary>
public sealed class ItemID : TypedID
{
    public ItemID(string id)
        : base(id)
    {
    }

    public ItemID(Guid id)
        : base(id)
    {
    }

    public static ItemID CreateID(string id) => new(id);
}
