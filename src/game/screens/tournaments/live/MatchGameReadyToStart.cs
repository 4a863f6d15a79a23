using vantrel.tournaments.records;
using vrk.core.account;

namespace vantrel.tournaments.live;

/// <summary>A match that belongs to no tournament waits for the player.</summary>
public sealed class MatchGameReadyToStart : SynchronousMatchReadyNotification
{
    [JsonName("GameNumber")]
    public int GameNumber { get; set; }

    /// <summary>Who has won and lost how many.</summary>
    [JsonName("PlayerRecords")]
    public Dictionary<AccountID, Tuple<int, int>>? PlayerRecords { get; set; }

    [JsonName("Opponent")]
    public Dictionary<string, object?>? Opponent { get; set; }

    public override string? OpponentName => Opponent.Get<string>("displayName");

    public override T? GetOpponentMetaData<T>(string key)
        where T : default => Opponent.Get<Dictionary<string, object?>>("metadata").Get<T>(key);
}
