using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>A game of a match begins.</summary>
public sealed class StartGameEffect : EffectMessage
{
    /// <summary>Which game of the match it is.</summary>
    [JsonName("num")]
    public int Num { get; set; } = 1;
}
