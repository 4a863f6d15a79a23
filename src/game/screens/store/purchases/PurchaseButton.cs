using System.Collections;
using vantrel.navigation;
using vantrel.packOpening;
using vantrel.store.wallet;

namespace vantrel.store.purchases;

/// <summary>Buys the product that the player sees before him, at once.</summary>
public sealed class PurchaseButton : ConfirmPurchaseButton
{
    public void BuyForGold() => buy(CurrencyTypes.VantrelBux);

    public void BuyForMoney() => CommandUtil.Execute(new TakeGems(Model!.ArchetypeID));

    /// <summary>The player has one of these packs already.</summary>
    public void Open() => CommandUtil.Execute(open());

    /// <summary>The player has enough gems, and has seen what he buys.</summary>
    public override void OpenConfirmDialog() => buy(CurrencyTypes.RealCurrency);

    private IEnumerator open()
    {
        var product = Model!;
        var opening = new GoToPackOpening(product);
        yield return opening;

        if (!opening.Canceled)
        {
            yield return new GoToStore(GoToStore.ShopState.MainPacks, null, product.ArchetypeID);
        }
    }

    private void buy(CurrencyTypes currency) => CommandUtil.Execute(new BuyProduct(Model!, currency));
}
