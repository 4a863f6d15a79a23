/*
 * Takes amount and flavour from the reward, and SpecialChestOpener shows the count on its
 * kqtPoints spinner.
 */
namespace vantrel.rewards.nodes;

/// <summary>Points of organised play.</summary>
public sealed class KQTPointsRewardNode(VantrelKQTReward reward) : CurrencyLikeRewardNode(reward.RewardAmount, reward.Flavor)
{
    protected override IEnumerable<string> innerPrefabLookupTags() => ["VantrelKQTReward"];
}
