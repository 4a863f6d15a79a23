/*
 * Carries the error text of a failed leaderboard query, or null.
 */
using vrk.core.data.JSON;

namespace vrk.core.data.leaderboards;

public sealed class LeaderBoardQueryFailed : NetworkMessageEvent
{
    [JsonName("error")]
    public string? Error { get; set; }
}
