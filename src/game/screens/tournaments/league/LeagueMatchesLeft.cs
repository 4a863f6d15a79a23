/*
 * Writes how many league matches are left, or else how many tiebreakers, or else that there are
 * none, and adds the time until the next interval. The update method works out these numbers each
 * time it runs, and the text is rewritten only when they differ from those in shown.
 */
using vantrel.cards.upgrades;
using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.league;

/// <summary>Says how many matches of a league the player has left for now, and when more come. It follows the clock.</summary>
public sealed class LeagueMatchesLeft : Subscriber<TournamentLeagueData>
{
    private (int Matches, int Tiebreakers, long Minutes) shown;

    /// <param name="league">A league.</param>
    /// <returns>Those that count in full.</returns>
    public static int Of(TournamentLeagueData league)
    {
        var run = league.GetOne<TournamentProgressData>();
        // Negative wins or losses count as 0, and so does a negative remainder: 5 available
        // matches with 3 wins and 1 loss leave 1.
        return Math.Max(0, league.TotalCurrentlyAvailableMatches() - Math.Max(0, run.CurrentRoundWins) - Math.Max(0, run.CurrentRoundLosses));
    }

    /// <summary>
    /// Of never returns less than 0, so -1 matches no real state and forces a redraw at the next
    /// update of a league.
    /// </summary>
    protected override void modelChanged() => shown = (-1, 0, 0);

    protected override void update()
    {
        if (Model is not { IsLeagueTournament: true })
        {
            return;
        }

        // Minutes are rounded up, so 30 seconds still count as 1. Having no next interval gives 0,
        // which leaves out the time.
        var state = (Of(Model), Math.Max(0, Model.TiebreakersRemaining), (long)Math.Ceiling(Model.TimeToNextInterval()?.TotalMinutes ?? 0));

        if (state != shown)
        {
            shown = state;
            show();
        }
    }

    private void show()
    {
        var (matches, tiebreakers, minutes) = shown;
        var left = matches > 0 ? L.LT("tournaments.league.matches", matches)
            : tiebreakers > 0 ? L.LT("tournaments.league.tiebreakers", tiebreakers)
            : L.LT(minutes > 0 ? "tournaments.league.noMatches" : "tournament.error.max_games");
        var next = Model!.TryGetOne<UpgradesData>() is null ? "tournaments.league.next" : "heron.next";
        this.GetComponentOrThrow<Text>().Value = minutes > 0 ? $"{left} · {L.LT(next, TournamentWords.Span(TimeSpan.FromMinutes(minutes)))}" : left;
    }
}
