using vrk.core.notifications;

namespace vantrel.leagues.messages;

/// <summary>A new season has begun on all ladders.</summary>
public sealed class GroupedLeagueSeasonReset : NetworkNotificationMessage
{
    [JsonName("resets")]
    public List<LeagueSeasonReset> Resets { get; set; } = [];
}
