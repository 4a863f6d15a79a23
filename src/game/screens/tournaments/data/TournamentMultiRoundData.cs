/*
 * Puts together one DataComposition for each round in the constructor, in the order of the
 * definition, and keeps these for good. After that only the IsActive flags of the compositions
 * change. Nothing here runs on a timer: whoever reads Version makes the code look at the clock,
 * and if another round is due, the flags are moved before the version is given back. Code that
 * holds the rounds but doesn't read Version therefore sees old flags.
 */
using vantrel.data;
using vantrel.tournaments.records;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.data;

/// <summary>The rounds of a tournament, each with all its data. Which one is shown follows the clock for as long as somebody looks at it.</summary>
public sealed class TournamentMultiRoundData : VersionedDataComponent
{
    private readonly TournamentV2Definition tournament;
    private TournamentRoundID? displayRound;

    /// <param name="tournament">The tournament.</param>
    /// <param name="entry">The player's run; null if there is none.</param>
    /// <param name="additionalComponents">Each round gets a copy of them.</param>
    public TournamentMultiRoundData(TournamentV2Definition tournament, TournamentV2Player? entry, params ReadOnlySpan<DataComponent> additionalComponents)
    {
        this.tournament = tournament;
        // Has to be known before the loop, which sets each IsActive by comparing with it.
        displayRound = findDisplayRound();
        var rounds = new List<DataComposition>();

        foreach (var (i, round) in tournament.RoundData.Index())
        {
            var description = new TournamentDescriptionData(tournament);
            var shown = description.GetRound(round.RoundID);
            // The prize table wants the place i, while the times want RoundNumber, so the two must
            // not be swapped. A live round shows prizes for ranks only if its pairing is Swiss;
            // one without SynchronousData compares as null and leaves them out too.
            var composition = new DataComposition(
                new IDComponent<TournamentID>(tournament.TournamentID!),
                new ActiveRoundData { IsActive = Equals(round.RoundID, displayRound) },
                new BasicName(shown.Title),
                new BasicDescription(shown.Description),
                new BasicImage(shown.KeyArtID),
                description,
                new TournamentRoundData(round),
                new TournamentLimitedFormatData(round, entry),
                new TournamentPrizeTableData(
                    tournament, i,
                    skipLeaderboard: round.IsSynchronous && round.SynchronousData?.PairingStrategy != TournamentV2SynchronousPairingStrategies.Swiss),
                new TournamentTimeData(tournament, round.RoundNumber),
                new TournamentURLData(tournament, round),
                new TournamentLeaderboardData(tournament),
                new TournamentLeagueData(round, entry));

            foreach (var component in additionalComponents)
            {
                composition.Add(component.Clone());
            }

            rounds.Add(composition);
        }

        RoundDatas = rounds;
    }

    public int TotalRounds => tournament.RoundData.Length;

    public IReadOnlyList<DataComposition> RoundDatas { get; }

    public override ulong Version
    {
        get
        {
            // With one round or none there is nothing to switch, so the flag from the constructor
            // stays.
            if (RoundDatas.Count > 1 && findDisplayRound() is var now && !Equals(now, displayRound))
            {
                // Stored before the flags change, so that a read of Version in the meantime finds
                // no difference and doesn't start the switch again. If the first round was shown
                // and the clock now gives the second, the first gets false and the second true.
                displayRound = now;
                markDirty();

                foreach (var round in RoundDatas)
                {
                    round.GetOne<ActiveRoundData>().IsActive = Equals(round.GetOne<TournamentRoundData>().RoundID, now);
                }
            }

            return base.Version;
        }
    }

    /// <summary>The round with the number, or else the first one; null if there are none.</summary>
    public DataComposition? Find(int? roundNumber) =>
        RoundDatas.FirstOrDefault(round => round.GetOne<TournamentRoundData>().RoundNumber == roundNumber) ?? RoundDatas.FirstOrDefault();

    public override string ToString() => $"{nameof(TournamentMultiRoundData)}: Total: {TotalRounds}";

    private TournamentRoundID? findDisplayRound() => VantrelTournamentTimeUtil.GetRoundToDisplay(tournament)?.RoundID;
}
