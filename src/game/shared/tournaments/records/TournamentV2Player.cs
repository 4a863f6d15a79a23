/*
 * Records one run of a player through a tournament: its results, matches, decks, cards and current
 * round. PlayerID names the entry, while the inherited AccountID names the person. One account can
 * have several runs, which RunCount numbers.
 */
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.records;

/// <summary>One run of the player in a tournament.</summary>
public sealed class TournamentV2Player : TournamentV2Participant
{
    /// <summary>
    /// The claims have a PlayerID of the same type, which tells whose entry a prize belongs to.
    /// </summary>
    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }

    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("Wins")]
    public int Wins { get; set; }

    [JsonName("Losses")]
    public int Losses { get; set; }

    [JsonName("Byes")]
    public int Byes { get; set; }

    [JsonName("Tiebreakers")]
    public int Tiebreakers { get; set; }

    [JsonName("Score")]
    public double Score { get; set; }

    [JsonName("Matches")]
    public TournamentV2Match[] Matches { get; set; } = [];

    [JsonName("RoundsCompleted")]
    public int RoundsCompleted { get; set; }

    /// <summary>
    /// A plain list that may be null, where TournamentV2Match.Decks is keyed by account.
    /// </summary>
    [JsonName("Decks")]
    public SerializableDeck[]? Decks { get; set; }

    /// <summary>The cards that they got for it.</summary>
    [JsonName("Collection")]
    public ArchetypeID[]? Collection { get; set; }

    [JsonName("Region")]
    public string? Region { get; set; }

    /// <summary>
    /// An identifier to compare with TournamentV2RoundData.RoundID, whereas TournamentV2Match.Round
    /// is a number.
    /// </summary>
    [JsonName("Round")]
    public TournamentRoundID? Round { get; set; }

    /// <summary>Whether it still goes on.</summary>
    [JsonName("Active")]
    public bool Active { get; set; }

    /// <summary>
    /// Keeps wins, losses, byes and matches for each part of a live round separately.
    /// </summary>
    [JsonName("SubRoundData")]
    public Dictionary<TournamentSubRoundID, TournamentV2SubRoundData> SubRoundData { get; set; } = [];

    /// <summary>
    /// Null where no rank is given, so that 0 need not stand for it.
    /// </summary>
    [JsonName("Rank")]
    public int? Rank { get; set; }

    [JsonName("ShardID")]
    public TournamentShardID? ShardID { get; set; }

    /// <summary>From 1.</summary>
    [JsonName("RunCount")]
    public int RunCount { get; set; }
}
