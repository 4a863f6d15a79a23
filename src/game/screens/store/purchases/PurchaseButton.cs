using vantrel.packOpening;
using vantrel.store.wallet;

namespace vantrel.store.purchases;

/// <summary>Buys the product that the player sees, at once.</summary>
public sealed class PurchaseButton : ConfirmPurchaseButton
{
    public void BuyForGold() => buy(CurrencyTypes.VantrelBux);

    /// <summary>With what the player has got for helping the community.</summary>
    public void BuyForPoints() => buy(CurrencyTypes.VantrelXPoints);

    public void BuyForMoney() => CommandUtil.Execute(new TakeGems(Model!.ArchetypeID));

    /// <summary>The player has one of these packs already.</summary>
    public void Open() => CommandUtil.Execute(new OpenPacksCommand(Model!, isBought: false));

    /// <summary>The player has enough gems, and has seen what they buy.</summary>
    protected override void affordable() => buy(CurrencyTypes.RealCurrency);

    private void buy(CurrencyTypes currency) => CommandUtil.Execute(new BuyProduct(Model!, currency));
}
