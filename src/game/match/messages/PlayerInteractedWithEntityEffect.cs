/*
 * Carries who looks, at what and in which way; each value may be null, so readers have to check
 * before using it.
 */
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The opponent looks closely at something.</summary>
public sealed class PlayerInteractedWithEntityEffect : GameMessage
{
    [JsonName("playerID")]
    public EntityID? PlayerID { get; set; }

    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("flavor")]
    public string? Flavor { get; set; }
}
