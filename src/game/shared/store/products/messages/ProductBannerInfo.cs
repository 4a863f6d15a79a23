/*
 * Carries a product's banner text and image, either of which may be null.
 */
namespace vantrel.store.products.messages;

/// <summary>What the store's banner says of a product.</summary>
public sealed class ProductBannerInfo : DataComponent
{
    [JsonName("bannerText")]
    public LocalizableText? BannerText { get; init; }

    [JsonName("bannerImage")]
    public string? BannerImage { get; init; }

    /// <summary>
    /// A property added later must be copied here too, or clones lose it.
    /// </summary>
    public override DataComponent Clone() => new ProductBannerInfo { BannerText = BannerText, BannerImage = BannerImage };
}
