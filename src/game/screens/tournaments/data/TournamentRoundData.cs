/*
 * Reads the rules out of a round's definition once, when it is made, and fills the gaps where the
 * optional Settings or SynchronousData are missing. A round without a list of match structures
 * gets a list with its single one. IsOver then weighs a run's results against the three limits
 * kept here.
 */
using vantrel.tournaments.records;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.data;

/// <summary>The rules of a round.</summary>
public sealed class TournamentRoundData(TournamentV2RoundData round) : DataComponent
{
    public TournamentRoundID? RoundID { get; } = round.RoundID;

    public int RoundNumber { get; } = round.RoundNumber;

    public TournamentV2RoundFormats RoundFormat { get; } = round.RoundFormat;

    /// <summary>That of each match, one after the other.</summary>
    public IReadOnlyList<TournamentV2MatchStructures> MatchStructures { get; } = round.Settings?.MatchStructures ?? [round.MatchStructure];

    /// <summary>
    /// Without SynchronousData this is None, so callers needn't check for null as they must with
    /// the sizes.
    /// </summary>
    public TournamentV2SynchronousPairingStrategies PairingStrategy { get; } = round.SynchronousData?.PairingStrategy
        ?? TournamentV2SynchronousPairingStrategies.None;

    /// <summary>Only live rounds have one.</summary>
    public int? MinSize { get; } = round.SynchronousData?.MinSize;

    /// <inheritdoc cref="MinSize"/>
    public int? MaxSize { get; } = round.SynchronousData?.MaxSize;

    public IReadOnlyList<DeckFormatID> DeckFormats { get; } = round.DeckFormats;

    public bool AdminTriggeredRound { get; } = round.StartStrategy == TournamentV2StartStrategies.AdminTrigger;

    public bool AllowDeckSwitching { get; } = round.Rules.AllowDeckSwitching;

    /// <summary>Below 1 for no limit, like the two others.</summary>
    public int MaxWins { get; } = round.Rules.MaxWins;

    public int MaxLosses { get; } = round.Rules.MaxLosses;

    public int MaxGames { get; } = round.Rules.MaxGames;

    /// <summary>0 for none.</summary>
    public int TargetWins { get; } = round.Settings?.TargetWins ?? 0;

    /// <summary>
    /// Goes by the format alone, while the sizes and the pairing go by SynchronousData. True here
    /// is no promise that MinSize or MaxSize has a value.
    /// </summary>
    public bool IsSynchronousRound => RoundFormat is TournamentV2RoundFormats.Synchronous or TournamentV2RoundFormats.SynchronousDraft;

    /// <summary>Whether a run with these wins and losses is over.</summary>
    public bool IsOver(int wins, int losses) => isReached(MaxWins, wins) || isReached(MaxLosses, losses) || isReached(MaxGames, wins + losses);

    public override string ToString() =>
        $"TournamentRoundData\n  Format: {RoundFormat} PairingStrategy: {PairingStrategy}\n"
        + $"  MaxWins {MaxWins}, MaxLosses {MaxLosses}, MaxGames {MaxGames}  MinSize: {MinSize}, MaxSize: {MaxSize}  TargetWins: {TargetWins}";

    /// <summary>
    /// The check for above 0 keeps a missing limit from ending a run at once. With MaxWins 7,
    /// MaxLosses 3 and MaxGames 0, a run of 6 wins and 2 losses goes on, and one of 4 and 3 is over
    /// by its losses.
    /// </summary>
    private static bool isReached(int limit, int count) => limit > 0 && count >= limit;
}
