/*
 * Copies rarity and premium from the reward when it is made, and looks up its template by one tag
 * for all rarities.
 */
using vantrel.cards;

namespace vantrel.rewards.nodes;

/// <summary>Any cards of a rarity.</summary>
public sealed class BinRewardNode(BinReward reward) : RewardNode(reward.RewardAmount, reward.Flavor)
{
    public Rarities Rarity { get; } = reward.Rarity;

    public bool IsPremium { get; } = reward.ForcedPremium;

    protected override IEnumerable<string> innerPrefabLookupTags() => ["BinReward"];
}
