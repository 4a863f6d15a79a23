using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The opponent chooses a target for a card.</summary>
public sealed class WaitForTargetOnEffect : EffectMessage
{
    [JsonName("entityID")]
    public Guid EntityID { get; set; }
}
