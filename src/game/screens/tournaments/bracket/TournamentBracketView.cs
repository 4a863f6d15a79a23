/*
 * Fills the columns of the paged view with an elimination bracket. The base class asks for the
 * range of parts, the part to show and the row count, then calls fill for each column in sight,
 * and scrolls to the player when the position is reset.
 */
using vantrel.tournaments.data;
using vrk.core.account;

namespace vantrel.tournaments.bracket;

/// <summary>A live round in which whoever loses is out: each column has half as many players as the one before it, and the last one the winner.</summary>
public sealed class TournamentBracketView : TournamentRoundsView<TournamentBracketData, TournamentBracketViewColumn>
{
    /// <summary>
    /// When the range runs through to the champion, the columns are pushed to the right: with 5
    /// columns and 3 in sight, the first 2 stay empty. Otherwise they begin at the left.
    /// </summary>
    protected override int offset => Model!.ExpectedEndingRound == Model.EndingRound ? Math.Max(0, roundColumns.Length - windowLength) : 0;

    protected override (int First, int Ending) findRange() => (Model!.FirstRound, Model.EndingRound);

    protected override int findRoundToShow() => findOwnRound() ?? Model!.LastPlayedRound;

    protected override int countRows()
    {
        // Each part halves the matches: a bracket of 8 gives 4 rows from part 0 and 2 from part 1.
        // A preview has at most as many as halve down to one over its columns, so 4 for 3 columns.
        var matches = Model!.BracketSize >> (windowStart + 1);
        return isPreviewDisplay ? Math.Min(matches, 1 << (roundColumns.Length - 1)) : matches;
    }

    protected override string findHeader(int round) =>
        round == Model!.ExpectedEndingRound ? L.LT("bracket.winnerheader.label") : L.LT("bracket.roundheader.label", round + 1);

    protected override void fill(TournamentBracketViewColumn column, int place, List<TournamentMatchData>? matches, int rows, bool isLast)
    {
        if (isPreviewDisplay)
        {
            // A preview keeps the matches of either player from the own last match, and none
            // without such a match. FindAll makes a new list, so the model's stays whole.
            var shown = Model!.LastPlayerMatch?.Players.Select(idOf).ToArray() ?? [];
            matches = matches?.FindAll(match => match.Players.Any(player => shown.Contains(idOf(player))));
        }

        // With 4 rows the columns get 8, 4, 2 and 1 places; the last is the champion's.
        column.SetMatchDataAndSlots(matches, Math.Max(1, (2 * rows) >> place), showBracketLines: !isLast);
    }

    protected override void scrollToPlayer()
    {
        if (scrollRect.Exists() && Model!.LastPlayerMatch is { } own && findOwnRound() is { } round && Model.RoundMatches[round] is var matches)
        {
            // A quarter or three quarters down the match, for its upper or lower player. As 1 is
            // the top, the upper player of the second of 4 matches gives 1 - 1.25 / 4 = 0.6875.
            var part = AccountProvider.Find().Account.AccountID.Equals(idOf(own.Players[0])) ? 0.25f : 0.75f;
            scrollRect.VerticalPosition = Math.Clamp(1 - ((part + matches.IndexOf(own)) / matches.Count), 0, 1);
        }
    }

    private static AccountID? idOf(DataComposition player) => player.GetOne<TournamentMatchPlayerData>().AccountID;

    private int? findOwnRound()
    {
        // Goes backwards, so that the latest part with the player's match is found.
        for (var i = Model!.RoundMatches.Count - 1; i >= 0; i--)
        {
            if (Model.LastPlayerMatch is { } own && Model.RoundMatches.Values[i].Contains(own))
            {
                return Model.RoundMatches.Keys[i];
            }
        }

        return null;
    }
}
