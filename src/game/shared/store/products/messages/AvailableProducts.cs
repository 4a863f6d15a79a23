using vrk.core.archetypes;
using vrk.core.archetypes.messages;
using vrk.core.attributes;

namespace vantrel.store.products.messages;

/// <summary>What the player can buy now, and for how much.</summary>
public sealed class AvailableProducts : NetworkMessageEvent
{
    [JsonName("availableProducts")]
    public ArchetypeID[] Products { get; init; } = [];

    /// <summary>The prices in all currencies, where they aren't those of the products' definitions.</summary>
    [JsonName("priceMap")]
    public Dictionary<ArchetypeID, Attribute<Attribute<int?>[]>> PriceMap { get; init; } = [];

    [JsonName("newArchetypes")]
    public Archetype[] NewArchetypes { get; init; } = [];

    [JsonName("archetypeProperties")]
    public Dictionary<ArchetypeID, ProductBannerInfo> BannerArchetypes { get; init; } = [];
}
