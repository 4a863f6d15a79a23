/*
 * Holds a type of currency and an amount, given directly or taken from a VantrelCurrencyReward.
 */
using vantrel.store.wallet;

namespace vantrel.rewards.nodes;

public sealed class CurrencyRewardNode(CurrencyTypes currency, int count, string? flavorTag) : CurrencyLikeRewardNode(count, flavorTag)
{
    public CurrencyRewardNode(VantrelCurrencyReward reward)
        : this(reward.RewardCurrency, reward.RewardAmount, reward.Flavor)
    {
    }

    public CurrencyTypes CurrencyType => currency;

    public override string ToString() => $"{base.ToString()}, Currency: {currency}";

    /// <summary>
    /// One tag for currencies in general and one for the type, such as CurrencyType_VantrelStones.
    /// </summary>
    protected override IEnumerable<string> innerPrefabLookupTags() => ["CurrencyReward", $"CurrencyType_{currency}"];
}
