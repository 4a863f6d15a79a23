using vrk.engine.drawing;

namespace vantrel.runs.entry;

/// <summary>Shows what else whoever wins everything gets.</summary>
public sealed class EnterEventsNonChestRewards : VersionedSubscriber<EnterEventsData>
{
    [Authored]
    private SubscriptionProvider row = null!;

    protected override void dirtyUpdate() => RunPrizes.Show(row, Model!.NonChestRewards);
}

/// <summary>Shows one of the chests of whoever wins everything.</summary>
public sealed class EnterEventsRewardRenderer : VersionedSubscriber<EnterEventsData>
{
    /// <summary>Which one, from 1.</summary>
    [Authored]
    private int rewardIndex = 1;

    protected override void dirtyUpdate()
    {
        var (art, isThere) = (this.GetComponentOrThrow<Art>(), Model!.ChestRewards.Count >= rewardIndex);
        art.Of = isThere ? ChestLook.Of(Model.ChestRewards[rewardIndex - 1]) : "";
        art.Tint = isThere ? Color.White : Color.Clear;
    }
}
