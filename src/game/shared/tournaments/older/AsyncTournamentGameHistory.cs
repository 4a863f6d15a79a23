using vrk.core.account;

namespace vantrel.tournaments.older;

/// <summary>A match of a run.</summary>
public sealed class AsyncTournamentGameHistory
{
    [JsonName("OpponentID")]
    public AccountID? OpponentID { get; set; }

    [JsonName("OpponentName")]
    public string OpponentName { get; set; } = "";

    /// <summary>"Win" or "Loss".</summary>
    [JsonName("GameResult")]
    public string GameResult { get; set; } = "";
}
