using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The opponent looks closely at a card that the player may not know. Only its pile is told.</summary>
public sealed class PlayerInteractedWithEntityEffectV2 : GameMessage
{
    [JsonName("playerID")]
    public EntityID? PlayerID { get; set; }

    [JsonName("parent")]
    public EntityID? ParentID { get; set; }

    [JsonName("flavor")]
    public string? Flavor { get; set; }
}
