using vantrel.data;
using vantrel.rewards;
using vantrel.tournaments.data;
using vrk.core.binding.instantiation;

namespace vantrel.tournaments.prizes;

/// <summary>Shows what a range of wins or ranks brings, side by side. What looks the same is there once, with its number.</summary>
public sealed class SetupPrizeDisplay : Subscriber<TournamentPrizeData>
{
    /// <summary>One thing.</summary>
    [Authored]
    private SceneObject rewardSlot = null!;

    private readonly List<SceneObject> slots = [];

    protected override void modelChanged()
    {
        slots.ForEach(Destruction.Destroy);
        slots.Clear();

        foreach (var display in TournamentPrizeRewardDisplay.Merge(Model!.Prize.Rewards))
        {
            var slot = InstantiateUtil.Instantiate(rewardSlot, Transform, zeroTransform: true);
            slot.GetComponent<SubscriptionProvider>()!.Data = new DataComposition(
                new BasicDescription(display.RewardAmount > 1 ? L.LT("rewards.count.label", display.RewardAmount) : ""), display.Picture, new SingleRewardData(display.RewardDefinition));
            slot.SetActive(true);
            slots.Add(slot);
        }
    }
}
