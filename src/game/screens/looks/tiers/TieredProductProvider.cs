using vantrel.content;
using vrk.core.archetypes;
using vrk.core.serverData;

namespace vantrel.looks.tiers;

/// <summary>Knows which looks come in tiers, and which of them the player has reached.</summary>
[LoadedAtSignIn]
public sealed class TieredProductProvider : ServerData<SpecializedCosmetics>
{
    private readonly OrderedDictionary<ArchetypeID, ProductTiers> tieredProducts = [];

    /// <summary>What a tiered product can be.</summary>
    public enum TieredProductType
    {
        Avatars = 0,
        Totems = 1,
        CardBacks = 2,
        DeckImages = 3,
    }

    /// <summary>By the product that players get, in the server's order.</summary>
    public IReadOnlyDictionary<ArchetypeID, ProductTiers> TieredProducts => tieredProducts;

    /// <summary>The product that this is, or a tier of.</summary>
    /// <returns>Null if there is none.</returns>
    public (ArchetypeID ProductID, ProductTiers Tiers)? GetTieredProduct(ArchetypeID id)
    {
        foreach (var (product, tiers) in tieredProducts)
        {
            if (product == id || tiers.TierInfo.Any(tier => tier.TierID == id))
            {
                return (product, tiers);
            }
        }

        return null;
    }

    /// <summary>The tier that the player has reached of the same product, or the product itself before the first one.</summary>
    /// <returns>Null for what comes in no tiers.</returns>
    public ArchetypeID? EvaluateTieredProduct(ArchetypeID id) => GetTieredProduct(id) is var (product, tiers) ? tiers.CurrentTier ?? product : null;

    protected override void ask()
    {
        if (Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_47"))
        {
            session.Write(new GetSpecializedCosmetics());
        }
        else
        {
            session.DispatchOfflineMessage(new SpecializedCosmetics());
        }
    }

    protected override void take(SpecializedCosmetics answer)
    {
        tieredProducts.Clear();

        foreach (var product in answer.Specializations.Where(static product => product.CosmeticProductID is not null))
        {
            if (!tieredProducts.TryAdd(product.CosmeticProductID!, new ProductTiers(product.Tiers)))
            {
                Log.Warning($"SpecializedCosmetics contains a duplicate entry for base productID {product.CosmeticProductID}, skipping!");
            }
        }
    }
}

[VrkJsonMessage]
public sealed class GetSpecializedCosmetics;
