using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Two blockers have changed places. Whom each blocks now is told beside it, so that there is nothing to be shown of it.</summary>
public sealed class SwapDefendersEffect : EffectMessage
{
    [JsonName("defender1")]
    public EntityID? FirstDefender { get; set; }

    [JsonName("defender2")]
    public EntityID? SecondDefender { get; set; }
}
