using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Abilities reach from cards to others.</summary>
public sealed class PlaymatEffects : EffectMessage
{
    [JsonName("effects")]
    public PlaymatEffect?[] Effects { get; set; } = [];
}
