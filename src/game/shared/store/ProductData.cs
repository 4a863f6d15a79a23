using vantrel.campaigns;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.store.products;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.store;

/// <summary>What the store sells.</summary>
public sealed class ProductData(ReadOnlyAttributes attributes, ArchetypeID archetypeID) : DataComponent, IVersionedModel
{
    private Attribute<int?>[]? knownPrices;
    private PriceData[] prices = [];

    public ArchetypeID ArchetypeID => archetypeID;

    public ProductTypes? ProductType => productType.Value;

    public LocalizableText? Name => name.Value;

    /// <summary>The set that its cards come from; -1 if there is none.</summary>
    public int SetNumber => attributes.GetAttribute(VantrelAttributes.SetNumber).Value ?? -1;

    /// <summary>The name of the product's picture.</summary>
    public string? CardImage => attributes.GetAttribute(VantrelAttributes.CardImage).Value;

    public string[] ProductTags => attributes.GetAttribute(VantrelAttributes.ProductTags).Value ?? [];

    public Colors[] ColorList => attributes.GetAttribute(VantrelAttributes.ColorList).Value ?? [];

    /// <summary>Whether it is for sale at all.</summary>
    public bool Purchaseable => purchaseable.Value == true;

    /// <summary>How often one player can buy it; null for as often as they like.</summary>
    public int? MaximumNumberOfPurchases => attributes.GetAttribute(VantrelAttributes.MaximumNumberOfPurchases).Value;

    public int StandardProductSortOrder => attributes.GetAttribute(VantrelAttributes.ProductSortOrder).Value ?? -1;

    /// <summary>What it costs this player, in each currency that buys it.</summary>
    public IReadOnlyList<PriceData> Prices
    {
        get
        {
            var present = price.Value;

            if (!ReferenceEquals(present, knownPrices))
            {
                knownPrices = present;
                prices = [.. (present ?? []).Where(one => one is { Value: not null })
                    .Select(one => new VirtualPriceData((CurrencyTypes)one.Name, one.Value!.Value))];
            }

            return prices;
        }
    }

    public bool HasAnyPrice => Prices.Count > 0;

    public ulong Version => productType.Version + name.Version + purchaseable.Version + price.Version;

    private Attribute<ProductTypes?> productType => attributes.GetAttribute(VantrelAttributes.ProductType);

    private Attribute<LocalizableText> name => attributes.GetAttribute(VantrelAttributes.Name);

    private Attribute<bool?> purchaseable => attributes.GetAttribute(VantrelAttributes.Purchaseable);

    private Attribute<Attribute<int?>[]> price => attributes.GetAttribute(VantrelAttributes.Price);

    /// <summary>Null if the currency doesn't buy it.</summary>
    public PriceData? GetPrice(CurrencyTypes currency) => Prices.FirstOrDefault(price => price.Currency == currency);

    /// <summary>Whether it opens this chapter of a campaign.</summary>
    public bool IsMatchingChapterBattleProduct(CampaignID chapterID) =>
        attributes.GetAttribute(VantrelAttributes.ChapterBattleProduct).Value == true
        && chapterID.Equals(attributes.GetAttribute(VantrelAttributes.ChapterBattleChapterID).Value);

    public override DataComponent Clone() => new ProductData(attributes, archetypeID);
}
