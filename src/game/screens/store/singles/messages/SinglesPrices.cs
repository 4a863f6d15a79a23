using vantrel.cards;

namespace vantrel.store.singles.messages;

/// <summary>What single cards cost in shards, and what players get for theirs. What isn't in it is not traded.</summary>
public sealed class SinglesPrices : NetworkMessageEvent
{
    [JsonName("buyPrices")]
    public Dictionary<Rarities, int> BuyPrices { get; init; } = [];

    [JsonName("sellPrices")]
    public Dictionary<Rarities, int> SellPrices { get; init; } = [];
}
