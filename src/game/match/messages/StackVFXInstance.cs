using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.messages;

/// <summary>What already waits on the stack when the state of a game comes.</summary>
[VrkJsonMessage]
public sealed class StackVFXInstance
{
    [JsonName("source")]
    public EntityID? Source { get; set; }

    [JsonName("targets")]
    public List<EntityID> Targets { get; set; } = [];

    [JsonName("stackEffects")]
    public List<AbilityStackEffects?>? StackEffects { get; set; }

    [JsonName("targetAmounts")]
    public Dictionary<EntityID, List<BaseAttribute>>? TargetAmounts { get; set; }
}
