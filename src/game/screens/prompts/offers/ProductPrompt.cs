using vantrel.prefabs;
using vantrel.store;

namespace vantrel.prompts.offers;

/// <summary>Something that the store sells. A product can have a template of its own, by its archetype.</summary>
public abstract class ProductPrompt(DataComposition data) : OfferPrompt(data), IPrefabPrompt
{
    public IEnumerable<string> PrefabLookupTags { get; } =
        data.TryGetOne<ProductData>() is { } product ? [ContextExtensions.ContextTagForArchetypeID(product.ArchetypeID)] : [];
}

/// <summary>What the player is about to buy.</summary>
public sealed class ConfirmPurchasePrompt(DataComposition purchase) : ProductPrompt(purchase);

/// <summary>An offer that only this account has.</summary>
public sealed class AccountDrivenProductPrompt(DataComposition offer) : ProductPrompt(offer);
