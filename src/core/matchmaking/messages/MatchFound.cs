using vrk.core.account;
using vrk.core.match;

namespace vrk.core.matchmaking.messages;

/// <summary>A match begins, or goes on after the player was away.</summary>
public sealed class MatchFound : NetworkMessageEvent
{
    [JsonName("gameID")]
    public GameID? GameID { get; set; }

    [JsonName("players")]
    public AccountID[] Players { get; set; } = [];

    /// <summary>What kind of game it is, all as text.</summary>
    [JsonName("gameOptions")]
    public Dictionary<string, string> GameOptions { get; set; } = [];
}
