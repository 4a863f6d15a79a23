using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something takes its time.</summary>
public sealed class AnimationDelayEffect : EffectMessage
{
    /// <summary>In seconds.</summary>
    [JsonName("duration")]
    public int Duration { get; set; }
}
