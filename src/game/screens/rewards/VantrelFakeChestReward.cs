namespace vantrel.rewards;

/// <summary>A chest that is shown open: the player has already what is in it.</summary>
public sealed class VantrelFakeChestReward : VantrelChestReward
{
    [JsonName("currencies")]
    public VantrelCurrencyReward[]? Currencies { get; set; }
}
