/*
 * Holds the server's answer on tiered looks as it was read; TieredProductProvider turns each
 * product into a ProductTiers, where entries without an ID are left out, so null IDs can stand
 * here.
 */
using vrk.core.archetypes;

namespace vantrel.looks.tiers;

/// <summary>All looks that come in tiers.</summary>
public sealed class SpecializedCosmetics : NetworkMessageEvent
{
    [JsonName("specializations")]
    public List<CosmeticSpecialization> Specializations { get; set; } = [];
}

public sealed class CosmeticSpecialization
{
    [JsonName("cosmeticProductID")]
    public ArchetypeID? CosmeticProductID { get; set; }

    /// <summary>The lowest first.</summary>
    [JsonName("tiers")]
    public List<CosmeticTier> Tiers { get; set; } = [];
}

public sealed class CosmeticTier
{
    [JsonName("tierArchetypeID")]
    public ArchetypeID? TierArchetypeID { get; set; }

    /// <summary>
    /// Null leaves owning the tier's archetype as the one way to unlock it.
    /// </summary>
    [JsonName("predicate")]
    public TierAccountAttributePredicate? Predicate { get; set; }
}
