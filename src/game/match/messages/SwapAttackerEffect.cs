using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Another unit attacks in place of the first.</summary>
public sealed class SwapAttackerEffect : EffectMessage
{
    [JsonName("oldAttackerID")]
    public EntityID? OldAttackerID { get; set; }

    [JsonName("newAttackerID")]
    public EntityID? NewAttackerID { get; set; }
}
