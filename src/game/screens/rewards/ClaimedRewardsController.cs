using vrk.engine.drawing;

namespace vantrel.rewards;

/// <summary>Opens all rewards of the page at once.</summary>
public sealed class ClaimedRewardsController : Component
{
    private readonly List<RewardItem> rewardItems = [];

    /// <summary>Is there only while something is closed.</summary>
    [Authored]
    private SceneObject claimButton = null!;

    [Authored]
    private Text claimLabel = null!;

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

        claimButton.SetActive(closed > 0);

        if (closed > 0)
        {
            claimLabel.Key = closed == 1 ? "store.open" : "rewards.openall";
        }
    }
}
