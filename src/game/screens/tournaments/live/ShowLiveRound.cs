using vantrel.tournaments.data;

namespace vantrel.tournaments.live;

/// <summary>Shows one thing for a round that all play at the same time, and another for all others.</summary>
public sealed class ShowLiveRound : Subscriber<TournamentRoundData>
{
    [Authored]
    private SceneObject live = null!;

    [Authored]
    private SceneObject alone = null!;

    protected override void modelChanged()
    {
        live.SetActive(Model!.IsSynchronousRound);
        alone.SetActive(!Model.IsSynchronousRound);
    }
}
