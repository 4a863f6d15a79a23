using vantrel.data;
using vantrel.rewards;
using vantrel.tournaments.data;
using vantrel.ui.lists;

namespace vantrel.tournaments.prizes;

/// <summary>Shows what a range of wins or ranks brings, side by side. What looks the same is there once, with its number.</summary>
public sealed class SetupPrizeDisplay : Subscriber<TournamentPrizeData>
{
    /// <summary>One thing.</summary>
    [Authored]
    private SceneObject rewardSlot = null!;

    private readonly ShownCopies slots = [];

    protected override void modelChanged()
    {
        slots.Clear();

        foreach (var display in TournamentPrizeRewardDisplay.Merge(Model!.Prize.Rewards, Model.Had))
        {
            slots.Add(rewardSlot, Transform, new DataComposition(
                new BasicDescription(display.RewardAmount > 1 ? L.LT("rewards.count.label", display.RewardAmount) : ""), display.Picture, new SingleRewardData(display.RewardDefinition)));
        }
    }
}
