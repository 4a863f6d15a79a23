using vantrel.tournaments.data;

namespace vantrel.tournaments.bracket;

/// <summary>Tells a view of the round of a tournament that all play at the same time. Without one the view is hidden.</summary>
public sealed class FindLiveRound : Subscriber<TournamentMultiRoundData>
{
    [Authored]
    private SubscriptionProvider view = null!;

    protected override void modelChanged()
    {
        var live = Model!.RoundDatas.FirstOrDefault(static round => round.GetOne<TournamentRoundData>().IsSynchronousRound);
        view.SetActive(live is not null);

        if (live is not null)
        {
            view.Data = live;
        }
    }
}
