using vrk.engine.drawing;

namespace vantrel.runs.line;

/// <summary>Shows which chest the next win adds, or what else it brings.</summary>
public sealed class NextPrize : VersionedSubscriber<RoundListData>
{
    [Authored]
    private Art chest = null!;

    /// <summary>What is no chest.</summary>
    [Authored]
    private SubscriptionProvider others = null!;

    /// <summary>There while the next win adds anything.</summary>
    [Authored]
    private SceneObject panel = null!;

    protected override void dirtyUpdate()
    {
        var next = Model!.Current?.GetOne<RoundData>();
        var rewards = next is { AddedChest: null } ? Model.GetNonChestRewardsForNumWonRounds(Model.GetCurrentNumCompletedRounds() + 1) : [];
        var hasOthers = RunPrizes.Show(others, rewards, Model.GetCurrentNonChestRewards());
        panel.SetActive(next?.AddedChest is not null || hasOthers);
        chest.SetActive(next?.AddedChest is not null);
        chest.Of = next?.AddedChest is { } added ? ChestLook.Of(added) : "";
    }
}
