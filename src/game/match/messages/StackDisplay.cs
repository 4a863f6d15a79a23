using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection.answers;

namespace vantrel.match.messages;

/// <summary>What players see of an ability that waits on the stack.</summary>
public abstract class StackDisplay : EffectMessage
{
    [JsonName("key")]
    public StackID? Key { get; set; }

    /// <summary>Whose ability it is.</summary>
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    /// <summary>One for each part of the ability.</summary>
    [JsonName("targets")]
    public EntityListTargetResponse[] Targets { get; set; } = [];

    /// <summary>As many as there are targets, in the same order.</summary>
    [JsonName("stackEffects")]
    public AbilityStackEffects[] Effects { get; set; } = [];

    /// <summary>What happens to each target, such as how much damage it takes.</summary>
    [JsonName("targetAmounts")]
    public Dictionary<EntityID, List<BaseAttribute>>? TargetAmounts { get; set; }
}
