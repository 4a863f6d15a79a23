using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The opponent has chosen a target for a card.</summary>
public sealed class WaitForTargetOffEffect : EffectMessage
{
    [JsonName("entityID")]
    public Guid EntityID { get; set; }
}
