/*
 * Carries progress as a fraction, such as 3 of 5; a missing denominator leaves RequiredCount at 0,
 * which matters when dividing.
 */
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something counts how far it is.</summary>
public sealed class ShowProgressEffect : EffectMessage
{
    [JsonName("target")]
    public EntityID? Target { get; set; }

    [JsonName("numerator")]
    public int CurrentCount { get; set; }

    [JsonName("denominator")]
    public int RequiredCount { get; set; }
}
