using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>A player's first hand comes.</summary>
public sealed class MulliganEffect : EffectMessage
{
    /// <summary>Whether they have to keep it.</summary>
    [JsonName("skipMulligan")]
    public bool SkipMulligan { get; set; }

    /// <summary>The player.</summary>
    [JsonName("entityID")]
    public EntityID? PlayerEntityId { get; set; }
}
