/*
 * Describes one round and answers questions about it from its data. Its rules can sit in two
 * places, on the round itself or in Settings, and Rules picks Settings whenever it isn't null.
 * Start, End and DeckFormats go through Rules, so read those instead of the inherited properties.
 * IsSynchronous and LendsCards are worked out from the format and from the limited or league data.
 */
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.records;

/// <summary>A round.</summary>
public sealed class TournamentV2RoundData : TournamentV2RoundRules
{
    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    /// <summary>
    /// Replaces the round's own rules as a whole: a MaxWins of 0 in here stays 0 in Rules, even if
    /// the round itself says 7. Only DeckFormats falls back.
    /// </summary>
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

    /// <summary>
    /// AsyncTournamentPrize.Covers tests a row against the wins or the rank, as PrizeBy says.
    /// </summary>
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

    [JsonName("MatchStructure")]
    public TournamentV2MatchStructures MatchStructure { get; set; }

    /// <summary>"Wins", or else ranks.</summary>
    [JsonName("PrizeBy")]
    public string? PrizeBy { get; set; }

    /// <summary>Those that count.</summary>
    public TournamentV2RoundRules Rules => Settings ?? (TournamentV2RoundRules)this;

    public ZarnTime Start => Rules.RoundStartTime;

    public ZarnTime End => Rules.RoundEndTime;

    /// <summary>
    /// Null formats in Settings give way to the round's own, but an empty array there is kept and
    /// yields no formats. The result is never null.
    /// </summary>
    public IReadOnlyList<DeckFormatID> DeckFormats => Rules.DeckFormatIDs ?? DeckFormatIDs ?? [];

    /// <summary>Whether all play at the same time.</summary>
    public bool IsSynchronous => RoundFormat is TournamentV2RoundFormats.Synchronous or TournamentV2RoundFormats.SynchronousDraft;

    /// <summary>Whether players open packs or pick cards that don't stay theirs. Of a deck that they get ready-made nobody expects that.</summary>
    public bool LendsCards => (LimitedData is { Keep: false } && !hasReadyMadeDecks)
        || LeagueData?.Intervals.Any(static interval => interval is { KeepProducts: false, ProductsGivenAtStart.Length: > 0 }) == true;

    /// <summary>
    /// For these two formats a Keep of false doesn't count as lending, though league products still
    /// can.
    /// </summary>
    private bool hasReadyMadeDecks => RoundFormat is TournamentV2RoundFormats.AsyncRandomSealedDeck or TournamentV2RoundFormats.AsyncSelectedSealedDeck;
}
