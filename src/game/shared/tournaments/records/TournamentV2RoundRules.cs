/*
 * Holds the limits, times and allowed decks of a round. TournamentV2RoundData and
 * TournamentV2RoundSettings both derive from it, which lets TournamentV2RoundData.Rules return
 * either one. Read the values through Rules, since those on the round itself don't count once it
 * has Settings.
 */
using vrk.core.decks;

namespace vantrel.tournaments.records;

/// <summary>What holds for a round. Each has these rules itself, and can have newer ones.</summary>
public abstract class TournamentV2RoundRules
{
    [JsonName("AllowDeckSwitching")]
    public bool AllowDeckSwitching { get; set; }

    /// <summary>
    /// Null in Settings lets the round's own formats hold; an empty array doesn't.
    /// </summary>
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

    [JsonName("GameOptions")]
    public Dictionary<string, string> GameOptions { get; set; } = [];

    [JsonName("AllowsLateJoin")]
    public bool AllowsLateJoin { get; set; }

    /// <summary>
    /// Nullable because the enum's default would be Top2, which is a real filter.
    /// </summary>
    [JsonName("UserFilter")]
    public TournamentV2UserFilters? UserFilter { get; set; }
}
