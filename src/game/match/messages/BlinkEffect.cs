using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>A card lights up for a moment.</summary>
public sealed class BlinkEffect : EffectMessage
{
    [JsonName("entityID")]
    public Guid EntityID { get; set; }
}
