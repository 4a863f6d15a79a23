using vrk.core.archetypes;
using vrk.core.ids;
using vrk.core.json;

namespace vantrel.collection;

/// <summary>Archetypes that belong together for the server, whatever numbers they have.</summary>
public sealed class ArchetypeSet
{
    [JsonName("id")]
    public WrappedID ID { get; init; } = new(Guid.Empty);

    [JsonName("archetypes")]
    public HashSet<ArchetypeID> Archetypes { get; init; } = [];
}
