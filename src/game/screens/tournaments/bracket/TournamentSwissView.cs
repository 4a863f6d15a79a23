/*
 * Tells the base view which columns a Swiss round has and fills each with that round's matches.
 * The range and the round shown first come from Model, so one has to be set before the base asks.
 */
using vantrel.tournaments.data;
using vrk.core.account;

namespace vantrel.tournaments.bracket;

/// <summary>A live round in which everybody plays to the end. The last parts are in sight first.</summary>
public sealed class TournamentSwissView : TournamentRoundsView<TournamentSwissData, TournamentSwissViewColumn>
{
    protected override int offset => Math.Max(0, roundColumns.Length - windowLength);

    protected override (int First, int Ending) findRange() => (Model!.FirstRound, Model.EndingRound);

    protected override int findRoundToShow() => Model!.EndingRound;

    /// <summary>
    /// windowStart is used as a key of RoundMatches, and the indexer throws if that round is
    /// missing.
    /// </summary>
    protected override int countRows() => isPreviewDisplay ? 1 : Model!.RoundMatches[windowStart].Count;

    protected override string findHeader(int round) => L.LT("bracket.roundheader.label", round + 1);

    protected override void fill(TournamentSwissViewColumn column, int place, List<TournamentMatchData>? matches, int rows, bool isLast)
    {
        if (isPreviewDisplay)
        {
            var own = AccountProvider.Find().Account.AccountID;
            matches = matches?.FindAll(match => match.Players.Any(player => own.Equals(player.GetOne<TournamentMatchPlayerData>().AccountID)));
        }

        // A round with 6 matches still gets 6 rows when the window has only 4.
        column.SetMatchData(matches, Math.Max(rows, matches?.Count ?? 0));
    }
}
