using vantrel.cards.archetypes;
using vantrel.cards.zoom;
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
            var count = new BasicDescription(display.RewardAmount > 1 ? L.LT("rewards.count.label", display.RewardAmount) : "");
            var slot = slots.Add(rewardSlot, Transform, new DataComposition(count, display.Picture, new SingleRewardData(display.RewardDefinition)));

            // Players can look more closely at a card.
            if (ArchetypeUtil.IsCard(display.Archetype))
            {
                slot.GetComponentInChildren<MozProviderSourceMarkup>()!.GetComponentOrThrow<SubscriptionProvider>().Data = display.Archetype!.Composition;
            }
        }
    }
}
