using System.Globalization;

namespace vantrel.looks.tiers;

/// <summary>Which tier something is, for those who show it.</summary>
public sealed class TieredProductData(bool hasUnlocked, bool isCurrentTier, int tierNumber) : DataComponent
{
    public const string TIER_TITLE_KEY = "tieredproducts.tier.title";
    public const string TIER_NUMBER_KEY = "tieredproducts.tiernumber.{0}";

    public bool HasUnlocked => hasUnlocked;

    /// <summary>Whether the player has got just as far.</summary>
    public bool IsCurrentTier => isCurrentTier;

    /// <summary>Such as "Tier II".</summary>
    public string TierString { get; } = L.LT(TIER_TITLE_KEY, NumberOf(tierNumber));

    /// <param name="tier">From 1.</param>
    public static string NumberOf(int tier) => L.LT(string.Format(CultureInfo.InvariantCulture, TIER_NUMBER_KEY, tier));

    public override DataComponent Clone() => new TieredProductData(hasUnlocked, isCurrentTier, tierNumber);

    public override string ToString() =>
        $"TieredProductOwnershipData:\n  HasUnlocked: {HasUnlocked}\n  IsCurrentTier: {IsCurrentTier}\n  TierString: {TierString}";
}
