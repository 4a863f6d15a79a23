using vrk.core.attributes;

namespace vrk.core.match.selection.messages;

/// <summary>The player chooses entities that were hidden until now.</summary>
public sealed class RevealEntityListTargetInformation : EntityListTargetInformation
{
    [JsonName("revealEntities")]
    public Dictionary<EntityID, ReadOnlyAttributes> RevealEntities { get; set; } = [];
}
