using vantrel.tournaments.data;
using vantrel.tournaments.records;

namespace vantrel.tournaments.live;

/// <summary>Shows one thing for a round that all play at the same time, and another for all others.</summary>
public sealed class ShowLiveRound : Subscriber<TournamentRoundData>
{
    [Authored]
    private SceneObject live = null!;

    [Authored]
    private SceneObject alone = null!;

    /// <summary>Of the live one, where whoever loses is out.</summary>
    [Authored]
    private SceneObject bracket = null!;

    /// <summary>The same where everybody plays to the end.</summary>
    [Authored]
    private SceneObject swiss = null!;

    protected override void modelChanged()
    {
        live.SetActive(Model!.IsSynchronousRound);
        alone.SetActive(!Model.IsSynchronousRound);
        bracket.SetActive(Model.PairingStrategy == TournamentV2SynchronousPairingStrategies.SingleElimination);
        swiss.SetActive(Model.PairingStrategy == TournamentV2SynchronousPairingStrategies.Swiss);
    }
}
