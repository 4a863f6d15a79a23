/*
 * Adds the type of currency to a chest reward, whose amount says how much.
 */
using vantrel.store.wallet;

namespace vantrel.rewards;

public sealed class VantrelCurrencyReward : ChestReward
{
    [JsonName("rewardCurrency")]
    public CurrencyTypes RewardCurrency { get; set; }
}
