using vantrel.campaigns;
using vantrel.store.wallet;
using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>Players who are still being introduced to the game win their first totem. Until then only one that takes nothing but gems is for sale.</summary>
public sealed class TotemPurchasableValidator : Subscriber<ProductData>, ISelectableValidatorWithTooltip
{
    private AdvancedCampaignProvider campaignProvider = null!;

    public bool Validate => campaignProvider.IntroCampaignComplete || Model?.Prices.All(static price => price.Currency == CurrencyTypes.RealCurrency) == true;

    public bool enabled => Enabled;

    public LocalizableText? DisabledTooltip { get; } = new("store.totemlocked");

    protected override void start() => campaignProvider = Finder.FindOrThrow<AdvancedCampaignProvider>();
}
