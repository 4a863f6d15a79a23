using vrk.engine.drawing;

namespace vantrel.runs.entry;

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
