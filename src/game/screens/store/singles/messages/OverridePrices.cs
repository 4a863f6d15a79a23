using vrk.core.archetypes;

namespace vantrel.store.singles.messages;

/// <summary>The cards that have other prices than their rarity.</summary>
public sealed class OverridePrices : NetworkMessageEvent
{
    [JsonName("buyPrices")]
    public Dictionary<ArchetypeID, int> BuyPrices { get; init; } = [];

    [JsonName("sellPrices")]
    public Dictionary<ArchetypeID, int> SellPrices { get; init; } = [];
}
