using vantrel.cards;
using vantrel.store.wallet;
using vrk.core.archetypes;

namespace vantrel.store.products;

/// <summary>Tells what an entry into the ways to play costs that aren't free.</summary>
public static class EventPriceUtil
{
    /// <summary>What is bought to play it once; null if nothing is. Its tags name the mode.</summary>
    public static ProductData? GetProduct(GameModes mode)
    {
        if (Finder.TryFind<Archetypes>() is not { Initialized: true })
        {
            Log.Error("Can't get game mode product information before archetypes is initialized.");
            return null;
        }

        return Finder.FindOrThrow<ProductProvider>().All.FirstOrDefault(product =>
            product.ProductType is ProductTypes.DraftEntry or ProductTypes.TournamentEntry && product.ProductTags.Contains($"{mode}"));
    }

    /// <summary>How much of the currency that takes; 0 if it can't be had for it.</summary>
    public static int GetPrice(GameModes mode, CurrencyTypes currency) => (int)(GetProduct(mode)?.GetPrice(currency)?.Price ?? 0);
}
