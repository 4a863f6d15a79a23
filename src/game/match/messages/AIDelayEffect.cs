using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The opponent thinks.</summary>
public sealed class AIDelayEffect : EffectMessage
{
    /// <summary>In seconds.</summary>
    [JsonName("delayMagnitude")]
    public float DelayMagnitude { get; set; }
}
