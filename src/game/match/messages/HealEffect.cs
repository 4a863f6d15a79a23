/*
 * Carries the healed entity and the amount from JSON; a missing amount reads as 0.
 */
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Somebody gets health back.</summary>
public sealed class HealEffect : EffectMessage
{
    [JsonName("amt")]
    public int Amount { get; set; }

    [JsonName("target")]
    public EntityID? Target { get; set; }
}
