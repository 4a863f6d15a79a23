using vrk.core.decks;

namespace vantrel.tournaments.records;

/// <summary>The newer form of a round's rules. Where it is there, it counts.</summary>
public sealed class TournamentV2RoundSettings
{
    [JsonName("AllowDeckSwitching")]
    public bool AllowDeckSwitching { get; set; }

    [JsonName("DeckFormatIDs")]
    public DeckFormatID[]? DeckFormatIDs { get; set; }

    [JsonName("RoundStartTime")]
    public ZarnTime RoundStartTime { get; set; }

    [JsonName("RoundEndTime")]
    public ZarnTime RoundEndTime { get; set; }

    [JsonName("RoundLastGameStartTime")]
    public ZarnTime RoundLastGameStartTime { get; set; }

    [JsonName("MaxWins")]
    public int MaxWins { get; set; }

    [JsonName("MaxLosses")]
    public int MaxLosses { get; set; }

    [JsonName("MaxGames")]
    public int MaxGames { get; set; }

    [JsonName("TargetWins")]
    public int? TargetWins { get; set; }

    [JsonName("MatchStructures")]
    public TournamentV2MatchStructures[]? MatchStructures { get; set; }

    [JsonName("GameOptions")]
    public Dictionary<string, string> GameOptions { get; set; } = [];

    [JsonName("AllowsLateJoin")]
    public bool AllowsLateJoin { get; set; }

    [JsonName("UserFilter")]
    public TournamentV2UserFilters? UserFilter { get; set; }
}
