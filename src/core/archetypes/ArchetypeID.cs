using vrk.core.ids;

namespace vrk.core.archetypes;

/// <summary>Names a card, a product or anything else that can be owned or shown.</summary>
public sealed class ArchetypeID : TypedID
{
    public ArchetypeID(string id)
        : base(id)
    {
    }

    public ArchetypeID(Guid id)
        : base(id)
    {
    }

    public static ArchetypeID CreateID(string id) => new(id);
}
