/*
 * Rebuilds a row of win and loss pips from the match history at each model change. Matches are
 * taken in the order of the list, up to the number set, and each pip gets the opponent's name as
 * its tooltip.
 */
using vantrel.tournaments.data;
using vantrel.ui.lists;
using vrk.core.account;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.ui.tooltips;
using vrk.engine.animation;

namespace vantrel.tournaments.run;

/// <summary>Shows what came of the last matches, the newest first. A tooltip says against whom.</summary>
public sealed class DisplayTournamentGameHistory : Subscriber<TournamentGameHistoryData>
{
    private readonly ShownCopies pips = [];

    [Authored]
    private SceneObject pipWin = null!;

    [Authored]
    private SceneObject pipLoss = null!;

    [Authored]
    private int numberOfMatchesShown = 8;

    /// <summary>Shows beside them, if there are any.</summary>
    [Authored]
    private SceneObject? label;

    protected override void modelChanged()
    {
        pips.Clear();
        var own = AccountProvider.Find().Account.AccountID;

        // Tiebreakers and matches without a winner are dropped before counting, so they take no
        // place among the 8 or so shown.
        foreach (var match in Model!.GameHistoryList.Where(static match => match is { Tiebreaker: not true, Winner: not null }).Take(numberOfMatchesShown))
        {
            var opponent = match.Players.FirstOrDefault(player => !own.Equals(player.GetOne<TournamentMatchPlayerData>().AccountID));
            // The result is read from the opponent's side: their win is a loss here, and a match
            // without an opponent counts as won.
            var pip = pips.Add(opponent?.GetOne<MatchWinLossData>().Won == true ? pipLoss : pipWin, Transform);
            var name = opponent?.GetOne<TournamentMatchPlayerData>().DisplayName;
            pip.GetComponentOrThrow<StringTooltipSource>().TooltipString = name is null ? "" : L.LT(name);
        }

        if (label.Exists())
        {
            label.SetActive(pips.Count > 0);
            // New pips are added under the same parent, so the label has to be moved behind them
            // each time.
            label.Transform.SetAsLastSibling();
        }

        // The newest one comes in right after its match.
        if (pips.Count > 0 && Model.HasJustWon is not null)
        {
            pips[0].GetComponentOrThrow<Animator>().SetTrigger("Intro");
        }
    }
}
