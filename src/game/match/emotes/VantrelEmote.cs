using vrk.core.account;

namespace vantrel.match.emotes;

/// <summary>A player of the match says something. The one who says it is told as well.</summary>
public sealed class VantrelEmote : NetworkMessageEvent
{
    [JsonName("player")]
    public AccountID? Player { get; set; }

    /// <summary>The key of a text, or which of the player's own emotes it is.</summary>
    [JsonName("emote")]
    public string? Emote { get; set; }

    /// <summary>"Key" for one of the player's own emotes.</summary>
    [JsonName("purpose")]
    public string? Purpose { get; set; }
}
