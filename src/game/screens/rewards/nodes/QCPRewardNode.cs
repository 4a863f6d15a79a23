/*
 * Counts points like a currency, and keeps the season and category besides.
 */
namespace vantrel.rewards.nodes;

/// <summary>Qualification points.</summary>
public sealed class QCPRewardNode(VantrelQCPReward reward) : CurrencyLikeRewardNode(reward.RewardAmount, reward.Flavor)
{
    public int Season { get; } = reward.Season;

    /// <summary>
    /// The flavour serves twice: whole as the category here, and split at its commas as lookup
    /// tags.
    /// </summary>
    public string? Category { get; } = reward.Flavor;

    protected override IEnumerable<string> innerPrefabLookupTags() => ["VantrelQCPReward"];
}
