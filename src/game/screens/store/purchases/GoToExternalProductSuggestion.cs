using System.Collections;
using vantrel.prompts;
using vantrel.store.wallet;

namespace vantrel.store.purchases;

/// <summary>Offers players gems where they have too few, and then leads them back to what they wanted. A service of the scene.</summary>
public sealed class GoToExternalProductSuggestion : Component
{
    /// <summary>Where its questions stand instead of where callers want them; null for there.</summary>
    public VantrelModalScope? OverrideScopeToUse { get; set; }

    private static StoreProvider store => Finder.FindOrThrow<StoreProvider>();

    /// <summary>Whether there are any gems to offer.</summary>
    public bool CheckIsValid() => Finder.FindOrThrow<ProductProvider>().Initialized && store.FindGemHeap(0) is not null;

    public void ResetOverrideScopeToUse() => OverrideScopeToUse = null;

    /// <param name="value">The whole price. What the player has is taken off it here.</param>
    /// <param name="returnStateAction">Leads them back once they have the gems; null where they still see what they wanted.</param>
    public void ShowExternalProductSuggestion(int value, Command? returnStateAction, VantrelModalScope scope) =>
        CommandUtil.Execute(suggest(value, returnStateAction, OverrideScopeToUse ?? scope));

    private IEnumerator suggest(int value, Command? returnStateAction, VantrelModalScope scope)
    {
        if (!CheckIsValid())
        {
            yield return new DisplayVantrelPrompt(scope, new OkPrompt("store.gems.none"));
            yield break;
        }

        var missing = Math.Max(1, value - WalletProvider.Find().Get(CurrencyTypes.RealCurrency).GetValue());
        yield return new PurchaseExternalProductWithRestoreState(store.FindGemHeap(missing)!, missing, returnStateAction, scope);
    }
}
