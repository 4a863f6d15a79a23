using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.looks.tiers;

/// <summary>The tiers of one product, the lowest first.</summary>
public sealed class ProductTiers
{
    private readonly Collection collection = Collection.Find();

    public ProductTiers(IEnumerable<CosmeticTier> tiers) => TierInfo =
    [
        .. from tier in tiers
           where tier.TierArchetypeID is not null
           select new ProductTierInfo(tier.TierArchetypeID!, tier.Predicate?.AttributeName ?? 0, tier.Predicate?.ValueRequirements),
    ];

    public IReadOnlyList<ProductTierInfo> TierInfo { get; }

    /// <summary>The highest that the player has reached, also if one below is missing; null if there is none.</summary>
    public ArchetypeID? CurrentTier => TierInfo.LastOrDefault(isUnlocked).TierID;

    public bool GetTierUnlockedStatus(ArchetypeID tierID) =>
        TierInfo.FirstOrDefault(tier => tier.TierID == tierID) is { TierID: not null } known && isUnlocked(known);

    /// <summary>A tier that the player owns needs nothing else.</summary>
    private bool isUnlocked(ProductTierInfo tier) =>
        collection.GetTotalCount(tier.TierID) > 0 || tier.PredicateValidator?.Holds(tier.PredicateAttributeName) == true;
}

/// <param name="PredicateValidator">Null if only owning it unlocks it.</param>
public readonly record struct ProductTierInfo(ArchetypeID TierID, int PredicateAttributeName, TieredPredicateValidator? PredicateValidator);
