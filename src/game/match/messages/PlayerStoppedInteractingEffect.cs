using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>The opponent looks at nothing special any more.</summary>
public sealed class PlayerStoppedInteractingEffect : GameMessage
{
    [JsonName("playerID")]
    public EntityID? PlayerID { get; set; }

    [JsonName("flavor")]
    public string? Flavor { get; set; }
}
