/*
 * Decides whether an offer is worth putting on the screen of rewards. At least one of its rewards
 * has to be presentable by amount and kind, and then the kind of offer may still rule it out.
 */
using vantrel.cards.archetypes;
using vantrel.util;
using vrk.core.achievements.messages;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.rewards;

public static class RewardsExtentions
{
    /// <summary>What goes with something that is shown anyway.</summary>
    private static readonly HashSet<ArchetypeID> nonPresentableArchetypeRewardIDBlacklist = [new("5e6e5936-3bd4-4da8-90b3-b5a8e0289159")];

    /// <summary>Whether the screen of rewards has something to show of it. All others are acknowledged unseen.</summary>
    public static bool HasNormalPresentableRewards(this IHasRewards reward)
    {
        // A null offer throws, whereas an offer whose list is null or empty just gives false.
        ArgumentNullException.ThrowIfNull(reward);
        return reward.Rewards?.Any(isPresentable) == true && reward switch
        {
            // These have a notice.
            AchievementCompleted completed => completed.Achievement.Attributes.GetAttribute(VantrelAttributes.AchievementPoints).Value is null,
            ISpecialRewards special => !special.IsShownElsewhere,
            _ => true,
        };
    }

    private static bool isPresentable(RewardDefinition reward)
    {
        // The order of the cases counts, as a fake chest is also a VantrelChestReward and that is
        // also a ChestReward. A fake chest without currencies falls to the second case and needs a
        // known archetype, while a VantrelCurrencyReward reaches the third and passes by its
        // amount alone.
        return reward.RewardAmount >= 1 && reward switch
        {
            VantrelFakeChestReward { Currencies.Length: > 0 } => true,
            VantrelChestReward chests => chests.ArchIDs?.Any(isKnown) == true,
            ChestReward => true,
            ArchetypeReward things => things.Rewards?.Any(static id => !nonPresentableArchetypeRewardIDBlacklist.Contains(id) && isKnown(id)) == true,
            TotemReward { ArchetypeID: { } totem } => isKnown(totem),
            _ => false,
        };

        static bool isKnown(ArchetypeID id) => Archetypes.Find().TryGetArchetype(id, out _);
    }
}
