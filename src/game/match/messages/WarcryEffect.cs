using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The next unit that a player draws will be stronger.</summary>
public sealed class WarcryEffect : EffectMessage
{
    [JsonName("amount")]
    public int Amount { get; set; }
}
