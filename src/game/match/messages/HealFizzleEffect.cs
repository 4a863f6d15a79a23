using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Somebody would get health back, but something prevents it.</summary>
public sealed class HealFizzleEffect : EffectMessage
{
    [JsonName("source")]
    public EntityID? Source { get; set; }

    [JsonName("target")]
    public EntityID? Target { get; set; }
}
