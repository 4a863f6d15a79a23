using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something has an effect on something else. What is seen of that is told beside it.</summary>
public sealed class VantrelEffect : EffectMessage
{
    [JsonName("source")]
    public EntityID? Source { get; set; }

    [JsonName("target")]
    public EntityID? Target { get; set; }

    /// <summary>The name of the effect.</summary>
    [JsonName("effect")]
    public string? Effect { get; set; }
}
