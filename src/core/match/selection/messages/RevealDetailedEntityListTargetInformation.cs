using vrk.core.match.messages;

namespace vrk.core.match.selection.messages;

/// <summary>The player chooses entities that were hidden until now. Alike ones are shown once, with their number.</summary>
public sealed class RevealDetailedEntityListTargetInformation : EntityListTargetInformation
{
    [JsonName("validTargetEntities")]
    public List<SerializedEntity> RevealEntities { get; set; } = [];

    [JsonName("validTargetCounts")]
    public Dictionary<EntityID, int> ValidTargetCounts { get; set; } = [];
}
