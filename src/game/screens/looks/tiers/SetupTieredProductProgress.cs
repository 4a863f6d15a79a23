using vantrel.data;
using vrk.core.archetypes;

namespace vantrel.looks.tiers;

/// <summary>Shows how far the player is from the next tier, counted from the one that they have.</summary>
public sealed class SetupTieredProductProgress : Subscriber<ArchetypeComponent>
{
    [Authored]
    private SubscriptionProvider progressProvider = null!;

    /// <summary>How far the player is between two tiers.</summary>
    /// <returns>The number of the next tier, from 1; that of the last one when there is none.</returns>
    public static (int NextTier, float Current, float Max) ProgressOf(ProductTiers tiers)
    {
        var current = tiers.CurrentTier;
        var isNext = current is null;
        var (number, previous) = (0, 0);
        (float Current, float Max) progress = default;

        foreach (var tier in tiers.TierInfo)
        {
            number++;

            if (tier.PredicateValidator is not IntDictionaryTieredPredicate counted)
            {
                continue;
            }

            var isCurrent = tier.TierID == current;

            if (isNext || isCurrent)
            {
                progress = (counted.CountFor(tier.PredicateAttributeName) - previous, counted.Value - previous);
            }

            if (isNext)
            {
                break;
            }

            (isNext, previous) = (isCurrent, counted.Value);
        }

        return (number, progress.Current, progress.Max);
    }

    protected override void modelChanged()
    {
        if (Finder.FindOrThrow<TieredProductProvider>().GetTieredProduct(Model!.ArchetypeID) is not var (_, tiers))
        {
            return;
        }

        var (next, current, max) = ProgressOf(tiers);

        if (tiers.TierInfo.ElementAtOrDefault(Math.Max(0, next - 1)).TierID is { } id && Archetypes.Find().TryGetArchetype(id, out var tier))
        {
            progressProvider.Data = new DataComposition(
                new BasicName(TieredProductData.NumberOf(next)), new BasicProgress(current, max), tier.GetOne<vantrel.cards.data.ImageData>().Clone());
        }
    }
}
