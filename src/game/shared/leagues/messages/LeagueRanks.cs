namespace vantrel.leagues.messages;

/// <summary>All ladders, and how the player stands on each.</summary>
public sealed class LeagueRanks : NetworkMessageEvent
{
    [JsonName("leaguesInfo")]
    public Dictionary<string, LeagueInfo> LeaguesInfo { get; set; } = [];

    /// <summary>The names of the steps, and the points that they ask for.</summary>
    [JsonName("leaguesData")]
    public Dictionary<string, Tuple<string, int>[]> LeaguesData { get; set; } = [];
}
