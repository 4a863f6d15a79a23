using vrk.core.notifications;

namespace vantrel.leagues.messages;

/// <summary>Where the player begins a new season on one ladder.</summary>
public sealed class LeagueSeasonReset : NetworkNotificationMessage
{
    [JsonName("league")]
    public VantrelLeagues League { get; set; }

    [JsonName("newScore")]
    public int NewScore { get; set; }
}
