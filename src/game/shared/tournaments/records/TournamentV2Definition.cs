/*
 * Describes a whole tournament as one network message, with entry, timing, rounds and standings
 * each in a class of its own. Those parts may be null, while the rounds and the alternative entry
 * methods start as empty collections. Each round brings its own rules, prizes and description.
 */
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.tournaments.records;

/// <summary>A tournament.</summary>
public sealed class TournamentV2Definition : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    /// <summary>Its own, not the one that players read.</summary>
    [JsonName("Name")]
    public string Name { get; set; } = "";

    [JsonName("TournamentType")]
    public TournamentV2TournamentTypes TournamentType { get; set; }

    [JsonName("DescriptionData")]
    public TournamentV2DescriptionData? DescriptionData { get; set; }

    [JsonName("EntryData")]
    public TournamentV2EntryData? EntryData { get; set; }

    [JsonName("TimingData")]
    public TournamentV2TimingData? TimingData { get; set; }

    /// <summary>
    /// Each round also carries a RoundNumber, so its place in this array need not serve as its
    /// number.
    /// </summary>
    [JsonName("RoundData")]
    public TournamentV2RoundData[] RoundData { get; set; } = [];

    /// <summary>
    /// Its prizes go by rank over all runs, apart from the PrizeTable of each round.
    /// </summary>
    [JsonName("LeaderboardData")]
    public TournamentV2LeaderboardData? LeaderboardData { get; set; }

    [JsonName("Active")]
    public bool Active { get; set; }

    [JsonName("Admin")]
    public AccountID? Admin { get; set; }

    /// <summary>Other ways in, by their names.</summary>
    [JsonName("AlternativeEntryMethods")]
    public Dictionary<string, AlternativeTournamentV2EntryData> AlternativeEntryMethods { get; set; } = [];
}
