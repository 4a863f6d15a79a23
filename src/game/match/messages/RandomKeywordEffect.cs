using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Chance chooses what a unit gets.</summary>
public sealed class RandomKeywordEffect : EffectMessage
{
    [JsonName("target")]
    public EntityID? Target { get; set; }

    /// <summary>The one that it gets.</summary>
    [JsonName("keyword")]
    public string Keyword { get; set; } = "";

    /// <summary>Those among which chance has chosen.</summary>
    [JsonName("keywords")]
    public string[]? Keywords { get; set; }
}
