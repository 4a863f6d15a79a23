using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>An ability begins by itself.</summary>
public sealed class TriggerInitiatedEffect : EffectMessage
{
    /// <summary>Whose ability it is.</summary>
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    /// <summary>What has set it off.</summary>
    [JsonName("effectName")]
    public string EffectName { get; set; } = "";
}
