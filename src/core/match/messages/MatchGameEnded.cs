using vrk.core.account;

namespace vrk.core.match.messages;

/// <summary>One game of a match of several is over. The match goes on.</summary>
public sealed class MatchGameEnded : GameMessage
{
    [JsonName("winnerList")]
    public List<AccountID> WinnerList { get; set; } = [];

    /// <summary>Who lost, with how.</summary>
    [JsonName("loserMap")]
    public Dictionary<AccountID, string> LoserMap { get; set; } = [];

    [JsonName("draw")]
    public bool Draw { get; set; }

    [JsonName("gameNumber")]
    public int GameNumber { get; set; }
}
