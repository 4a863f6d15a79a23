using vantrel.tournaments.data;
using vrk.core.account;
using vrk.core.binding.instantiation;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.ui.tooltips;

namespace vantrel.tournaments.run;

/// <summary>Shows what came of the last matches, the newest first. A tooltip says against whom.</summary>
public sealed class DisplayTournamentGameHistory : Subscriber<TournamentGameHistoryData>
{
    private readonly List<SceneObject> pips = [];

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
        pips.ForEach(Destruction.Destroy);
        pips.Clear();
        var own = AccountProvider.Find().Account.AccountID;

        foreach (var match in Model!.GameHistoryList.Where(static match => match is { Tiebreaker: not true, Winner: not null }).Take(numberOfMatchesShown))
        {
            var opponent = match.Players.FirstOrDefault(player => !own.Equals(player.GetOne<TournamentMatchPlayerData>().AccountID));
            var pip = InstantiateUtil.Instantiate(opponent?.GetOne<MatchWinLossData>().Won == true ? pipLoss : pipWin, Transform, zeroTransform: true);
            pip.GetComponent<StringTooltipSource>()!.TooltipString = opponent is null ? "" : L.LT(opponent.GetOne<TournamentMatchPlayerData>().DisplayName);
            pip.SetActive(true);
            pips.Add(pip);
        }

        if (label.Exists())
        {
            label.SetActive(pips.Count > 0);
            label.Transform.SetAsLastSibling();
        }

        // The newest one comes in right after its match.
        if (pips.Count > 0 && Model.HasJustWon is not null)
        {
            pips[0].GetComponent<vrk.engine.animation.Animator>()!.SetTrigger("Intro");
        }
    }
}
