using vantrel.campaigns;
using vantrel.store.wallet;
using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>
/// Players who are still being introduced to the game have their first totem. Until they are through, only another one that takes nothing but gems
/// is for sale. It has no say in what is no totem.
/// </summary>
public sealed class TotemPurchasableValidator : Subscriber<ProductData>, ISelectableValidatorWithTooltip
{
    private AdvancedCampaignProvider campaignProvider = null!;

    public bool Validate => Model is not { ProductType: ProductTypes.Collectibles }
        || campaignProvider.IntroCampaignComplete
        || Model.Prices.All(static price => price.Currency == CurrencyTypes.RealCurrency);

    public bool enabled => Enabled;

    public LocalizableText? DisabledTooltip { get; } = new("store.totemlocked");

    protected override void start() => campaignProvider = Finder.FindOrThrow<AdvancedCampaignProvider>();
}
