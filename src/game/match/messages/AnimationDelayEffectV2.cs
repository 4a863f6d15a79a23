using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something takes its time.</summary>
public sealed class AnimationDelayEffectV2 : EffectMessage
{
    /// <summary>In seconds.</summary>
    [JsonName("duration")]
    public float Duration { get; set; }
}
