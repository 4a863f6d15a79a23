using vrk.core.archetypes;
using vrk.core.archetypes.messages;

namespace vantrel.content.messages;

/// <summary>Cards and anything else that is defined like them.</summary>
public sealed class ArchetypeContentData : ContentData
{
    [JsonName("added")]
    public Archetype[]? AddedArchetypes { get; init; }

    [JsonName("deleted")]
    public ArchetypeID[]? DeletedArchetypes { get; init; }

    [JsonName("updated")]
    public Archetype[]? UpdatedArchetypes { get; init; }

    public override Command CreateUpdate() => new UpdateArchetypesCommand(this);
}
