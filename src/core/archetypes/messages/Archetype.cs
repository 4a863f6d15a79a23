using vrk.core.attributes;

namespace vrk.core.archetypes.messages;

/// <summary>An archetype as it travels in changes of the content and in offers of the store.</summary>
public sealed class Archetype
{
    [JsonName("archetypeID")]
    public ArchetypeID ArchetypeID { get; init; } = new(Guid.Empty);

    [JsonName("attributes")]
    public ReadOnlyAttributes Attributes { get; init; } = new();

    public Guid Guid => (Guid)ArchetypeID;
}
