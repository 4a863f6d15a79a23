using vantrel.tournaments.data;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.bracket;

/// <summary>
/// Shows players who have played in a tournament the way to its final, once nobody can enter any more. Whoever is in the final has a page of their own.
/// </summary>
public sealed class FindFinal : Subscriber<TournamentMultiRoundData>
{
    [Authored]
    private SubscriptionProvider view = null!;

    protected override void modelChanged()
    {
        var hasPlayed = Model!.GetOne<TournamentRunData>().RunsStarted > 0;
        var isClosed = VantrelTournamentTimeUtil.EntryHasClosed(Model.GetOne<IDComponent<TournamentID>>().ID);
        var final = Model.RoundDatas.LastOrDefault(static round => round.GetOne<TournamentRoundData>() is { IsSynchronousRound: true, RoundNumber: > 0 });
        view.SetActive(hasPlayed && isClosed && final is not null);

        if (final is not null)
        {
            view.Data = final;
        }
    }
}
