/*
 * Ties a button to the price of one product in one currency. The price is read from Model at each
 * use and is null without a product or a price in that currency; then the object is hidden and
 * Validate is false. An affordable purchase runs through buy, which waits for BuyCampaign and then
 * dismisses the prompt.
 */
using System.Collections;
using vantrel.analytics;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.store;
using vantrel.store.products;
using vantrel.store.purchases;
using vantrel.store.validators;
using vantrel.store.wallet;
using vrk.core.ui;
using vrk.core.ui.prompts;
using vrk.engine.drawing;

namespace vantrel.campaigns.choice;

/// <summary>Buys a campaign for one currency. Where gems don't suffice it offers more of them.</summary>
public sealed class AdvancedCampaignPurchaseButton : VersionedSubscriber<ProductData>, IPriceValidator
{
    [Authored]
    private Text purchaseLabel = null!;

    [Authored]
    private CurrencyTypes currency = CurrencyTypes.VantrelBux;

    /// <summary>What the button stands on. It closes with the purchase.</summary>
    [Authored]
    private DismissablePromptBehaviour prompt = null!;

    private Command? purchase;

    /// <summary>
    /// True for no purchase yet as well as for a completed one; only one still running blocks the
    /// button.
    /// </summary>
    public bool Validate => purchase is not { Completed: false } && price is { } cost
        && (cost.CanAfford || (currency == CurrencyTypes.RealCurrency && Finder.FindOrThrow<GoToExternalProductSuggestion>().CheckIsValid()));

    public bool enabled => Enabled;

    public Shortfall Shortfall => price is { } cost ? Shortfall.Of(cost.Currency, (int)cost.Price) : default;

    /// <summary>
    /// The wallet counts too, so that a new balance is noticed even if the product stays the same.
    /// </summary>
    protected override ulong version => base.version + WalletProvider.Find().Version;

    private PriceData? price => Model?.GetPrice(currency);

    public void PurchaseCampaign()
    {
        if (!Validate)
        {
            return;
        }

        // Neither can be null here, since Validate requires a price and a price requires Model.
        AnalyticsManager.LogSceneChangeMessage($"{(price!.CanAfford ? "CampaignBuyConfirm" : "NotEnoughGems")}:{Model!.ArchetypeID}");

        if (price.CanAfford)
        {
            // Kept before it runs, so that a second press is refused until buy is through.
            CommandUtil.Execute(purchase = buy(new BuyCampaign(Model, currency)).AsCommand());
        }
        else
        {
            Finder.FindOrThrow<GoToExternalProductSuggestion>()
                .ShowExternalProductSuggestion((int)price.Price, new GoToCampaignSelect(), VantrelModalScope.Session);
        }
    }

    protected override void dirtyUpdate()
    {
        Object.SetActive(price is not null);
        purchaseLabel.Value = price?.DisplayPrice ?? "";
    }

    private IEnumerator buy(BuyCampaign what)
    {
        yield return what;

        // The prompt may have been closed meanwhile. After a failed purchase it stays open.
        if (what.Succeeded && prompt.Exists())
        {
            prompt.Event_Dismiss();
        }
    }
}
