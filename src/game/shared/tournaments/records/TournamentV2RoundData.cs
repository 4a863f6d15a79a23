using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.records;

/// <summary>A round.</summary>
public sealed class TournamentV2RoundData
{
    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("Settings")]
    public TournamentV2RoundSettings? Settings { get; set; }

    [JsonName("RoundFormat")]
    public TournamentV2RoundFormats RoundFormat { get; set; }

    [JsonName("MatchQueueStrategy")]
    public string? MatchQueueStrategy { get; set; }

    [JsonName("LimitedData")]
    public TournamentV2LimitedData? LimitedData { get; set; }

    [JsonName("SynchronousData")]
    public TournamentV2SynchronousData? SynchronousData { get; set; }

    [JsonName("PrizeTable")]
    public AsyncTournamentPrize[]? PrizeTable { get; set; }

    [JsonName("StartStrategy")]
    public TournamentV2StartStrategies StartStrategy { get; set; }

    [JsonName("RoundNumber")]
    public int RoundNumber { get; set; }

    [JsonName("LeagueData")]
    public TournamentV2LeagueData? LeagueData { get; set; }

    [JsonName("DescriptionData")]
    public TournamentV2DescriptionData? DescriptionData { get; set; }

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

    [JsonName("MatchStructure")]
    public TournamentV2MatchStructures MatchStructure { get; set; }

    [JsonName("GameOptions")]
    public Dictionary<string, string> GameOptions { get; set; } = [];

    [JsonName("AllowsLateJoin")]
    public bool AllowsLateJoin { get; set; }

    [JsonName("UserFilter")]
    public TournamentV2UserFilters? UserFilter { get; set; }

    /// <summary>"Wins", or else ranks.</summary>
    [JsonName("PrizeBy")]
    public string? PrizeBy { get; set; }

    public ZarnTime Start => Settings?.RoundStartTime ?? RoundStartTime;

    public ZarnTime End => Settings?.RoundEndTime ?? RoundEndTime;

    /// <summary>Whether all play at the same time.</summary>
    public bool IsSynchronous => RoundFormat is TournamentV2RoundFormats.Synchronous or TournamentV2RoundFormats.SynchronousDraft;
}
