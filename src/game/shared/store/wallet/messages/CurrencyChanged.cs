namespace vantrel.store.wallet.messages;

/// <summary>The player has got or paid something.</summary>
public sealed class CurrencyChanged : NetworkMessageEvent
{
    /// <summary>What they have now of the currencies that have changed, by their numbers.</summary>
    [JsonName("balances")]
    public Dictionary<int, int> Balances { get; init; } = [];
}
