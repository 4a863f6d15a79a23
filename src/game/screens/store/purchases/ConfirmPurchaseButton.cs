using vantrel.analytics;
using vantrel.prompts;
using vantrel.prompts.offers;
using vantrel.store.wallet;

namespace vantrel.store.purchases;

/// <summary>Asks before something is bought with gems, and leads to more gems where they don't suffice.</summary>
public class ConfirmPurchaseButton : Subscriber<ProductData>
{
    /// <summary>Bound to the button with the price in gems.</summary>
    public void ConfirmCanAfford()
    {
        if (Model?.GetPrice(CurrencyTypes.RealCurrency) is not { } price)
        {
            Log.Error($"{Model?.ArchetypeID} has no price in gems.", this);
            return;
        }

        if (price.CanAfford)
        {
            affordable();
            return;
        }

        try
        {
            AnalyticsManager.LogSceneChangeMessage($"NotEnoughGems:{Model.ArchetypeID}");
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
        }

        Finder.FindOrThrow<GoToExternalProductSuggestion>()
            .ShowExternalProductSuggestion((int)price.Price, returnStateAction: null, VantrelModalScope.Session);
    }

    public virtual void OpenConfirmDialog() => CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new ConfirmPurchasePrompt(Data!)));

    /// <summary>The player has pressed the price, and has the gems.</summary>
    protected virtual void affordable() => OpenConfirmDialog();
}
