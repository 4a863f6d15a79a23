/*
 * Brings the result of a game as winners, losers and a draw flag.
 */
using vrk.core.account;

namespace vrk.core.match.messages;

public sealed class GameEnded : GameMessage
{
    [JsonName("winnerList")]
    public List<AccountID> WinnerList { get; set; } = [];

    /// <summary>Who lost, with how.</summary>
    [JsonName("loserMap")]
    public Dictionary<AccountID, string> LoserMap { get; set; } = [];

    [JsonName("draw")]
    public bool Draw { get; set; }

    /// <summary>
    /// Asks WinnerList alone: whoever isn't in it gets false, be it after a loss or a draw.
    /// </summary>
    public bool DidPlayerWin(AccountID player) => WinnerList.Contains(player);
}
