namespace vantrel.rewards;

/// <summary>Opens all rewards of the page at once.</summary>
public sealed class ClaimedRewardsController : Component
{
    private readonly List<RewardItem> rewardItems = [];

    /// <summary>Is there only while something is closed.</summary>
    [Authored]
    private SceneObject claimButton = null!;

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

    protected override void OnFrame() => claimButton.SetActive(rewardItems.Exists(static item => item is { HasReward: true, HasBegunOpening: false }));
}
