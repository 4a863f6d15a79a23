using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>A card is to be presented to the player. Cards that are go to a pile for it instead.</summary>
public sealed class PresentationEffect : EffectMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    /// <summary>Whether it stays until the player has seen it.</summary>
    [JsonName("waitForClick")]
    public bool WaitForClick { get; set; }
}
