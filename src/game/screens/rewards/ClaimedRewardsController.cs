using vrk.engine.drawing;

namespace vantrel.rewards;

/// <summary>Opens all rewards of the page at once: the first page for whoever presses, and what they go on to by itself.</summary>
public sealed class ClaimedRewardsController : Component
{
    /// <summary>How long players see what is closed before it opens by itself, in seconds.</summary>
    private const float anticipation = 0.7f;

    private readonly List<RewardItem> rewardItems = [];

    /// <summary>Is there only while something is closed.</summary>
    [Authored]
    private SceneObject claimButton = null!;

    [Authored]
    private Text claimLabel = null!;

    private bool goesOn;
    private float closedFor;

    /// <summary>The player has seen all of the page, and wants the next one.</summary>
    public void Event_GoOn() => (goesOn, closedFor) = (true, 0);

    public void Event_ClaimReward()
    {
        foreach (var item in rewardItems)
        {
            if (item is { HasReward: true, HasBegunOpening: false })
            {
                item.ClaimReward();
            }
        }
    }

    protected override void OnStarted() => Object.GetComponentsInChildren(rewardItems);

    protected override void OnFrame()
    {
        var closed = 0;

        foreach (var item in rewardItems)
        {
            closed += item is { HasReward: true, HasBegunOpening: false } ? 1 : 0;
        }

        claimButton.SetActive(closed > 0 && !goesOn);

        if (closed == 0)
        {
            return;
        }

        claimLabel.Key = closed == 1 ? "store.open" : "rewards.openall";

        if (goesOn && closedFor == 0)
        {
            rewardItems.ForEach(static item => item.AwaitOpening());
        }

        if (goesOn && (closedFor += Time.Delta) >= anticipation)
        {
            goesOn = false;
            Event_ClaimReward();
        }
    }
}
