using vantrel.tournaments.data;
using vrk.core.input.modules;

namespace vantrel.tournaments.prizes;

/// <summary>Shows a gamepad's buttons for going from one kind of prizes to the other where there are both.</summary>
public sealed class EnableTournamentPrizeControllerCuesIfAble : Subscriber<TournamentPrizeTableData>
{
    [Authored]
    private SceneObject[] controllerCueObjects = [];

    protected override void modelChanged()
    {
        var isAble = Model is { HaveLeaderboardPrizes: true, HaveRunPrizes: true };
        this.GetComponentOrThrow<ActivateOnInputModuleType>().Enabled = isAble;
        Array.ForEach(controllerCueObjects, one => one.SetActive(isAble));
    }
}
