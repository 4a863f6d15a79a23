using vrk.core.attributes;

namespace vrk.core.archetypes;

/// <summary>What is known about an archetype, without a data object.</summary>
public sealed class ArchetypeData
{
    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeID { get; init; }

    [JsonName("attributes")]
    public ReadOnlyAttributes? Attributes { get; init; }
}
