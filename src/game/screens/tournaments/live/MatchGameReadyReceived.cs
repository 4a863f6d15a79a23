using vrk.core.account;
using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>The server knows who is ready for a match.</summary>
public sealed class MatchGameReadyReceived : NetworkMessageEvent
{
    [JsonName("GameID")]
    public GameID? GameID { get; set; }

    [JsonName("PlayersReady")]
    public Dictionary<AccountID, bool> PlayersReady { get; set; } = [];
}
