/*
 * Runs one purchase through RunPurchase, then plays a sound and either opens the pack or shows a
 * short notice. Succeeded stays false if the purchase is refused.
 */
using System.Collections;
using vantrel.navigation;
using vantrel.notices;
using vantrel.packOpening;
using vantrel.sound;
using vantrel.store.wallet;

namespace vantrel.store.purchases;

/// <summary>Buys something and says what came of it. Packs are opened at once; whoever goes away before finds them later.</summary>
public sealed class BuyProduct(ProductData product, CurrencyTypes currency) : Command
{
    public bool Succeeded { get; private set; }

    protected override IEnumerator execute()
    {
        var isPack = product.ProductType == ProductTypes.Packs;
        var scene = VtrScenesUtil.GetCurrentVtrScene();
        // A pack is bought unopened and stays in the collection, so it isn't lost if the player
        // leaves the screen. Anything else is opened by the purchase itself.
        var purchase = new RunPurchase(isPack
            ? new PurchaseProduct(product.ArchetypeID, currency.ToString())
            : new PurchaseAndOpen(product.ArchetypeID, currency.ToString()));
        yield return purchase;

        // RunPurchase has already told the player why.
        if (!purchase.Succeeded)
        {
            yield break;
        }

        Succeeded = true;
        CommandUtil.Execute(new PlayAudio("reward/coin"));

        // The purchase may take many frames, so the scene is compared with the one noted before
        // it.
        if (isPack && VtrScenesUtil.GetCurrentVtrScene() == scene)
        {
            yield return new OpenPacksCommand(product, isBought: true);
        }
        else
        {
            Toaster.Tell(L.LT("store.bought", product.Name?.DisplayText ?? ""));
        }
    }
}
