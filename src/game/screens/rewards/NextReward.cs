using vrk.engine.ui;

namespace vantrel.rewards;

/// <summary>Shows the way on once everything in sight is open.</summary>
public sealed class NextReward : VersionedSubscriber<ClaimedRewards>
{
    /// <summary>Leads on from the offer.</summary>
    [Authored]
    private Selectable doneButton = null!;

    /// <summary>Leads to the offer's next page.</summary>
    [Authored]
    private Selectable moreButton = null!;

    protected override void dirtyUpdate()
    {
        var isDone = Model!.AllRewardsClaimed;
        doneButton.SetActive(isDone);
        doneButton.Interactable |= isDone;
        moreButton.SetActive(!isDone && Model.CurrentPageClaimed);
    }
}
