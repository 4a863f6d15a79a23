/*
 * Reports a failed leaderboard query with an error text that may be null.
 */
namespace vrk.core.leaderboards;

public sealed class LeaderBoardQueryFailed : NetworkMessageEvent
{
    [JsonName("error")]
    public string? Error { get; set; }
}
