using vrk.core.match;
using vrk.core.notifications;

namespace vantrel.leagues.messages;

/// <summary>The player's standing has changed.</summary>
public sealed class LeagueRank : NetworkNotificationMessage
{
    /// <summary>The match that has changed it; null if it wasn't one.</summary>
    [JsonName("gameIDOption")]
    public GameID? GameIDOption { get; set; }

    [JsonName("league")]
    public string LeagueName { get; set; } = "";

    [JsonName("leagueInfo")]
    public LeagueInfo? LeagueInfo { get; set; }

    /// <summary>Whether the player has gained a rank by it.</summary>
    public bool IsRankUp => LeagueInfo is not null && EnumUtil.TryParse<VantrelLeagues>(LeagueName, out var league) && LeagueInfo.HasRankedUp(league);

    public VantrelLeagues GetLeague() => EnumUtil.Parse<VantrelLeagues>(LeagueName);

    public override string ToString() => $"[LeagueRank: LeagueName = {LeagueName}, LeagueInfo = {LeagueInfo}]";
}
