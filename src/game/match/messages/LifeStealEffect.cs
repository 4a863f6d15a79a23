using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The health that something takes goes to its player.</summary>
public sealed class LifeStealEffect : EffectMessage
{
    [JsonName("source")]
    public EntityID? Source { get; set; }

    [JsonName("target")]
    public EntityID? Target { get; set; }

    [JsonName("amount")]
    public int Amount { get; set; }
}
