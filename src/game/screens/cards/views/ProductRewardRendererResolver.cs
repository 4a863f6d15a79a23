/*
 * Describes a product and the player's surroundings in one PrefabContext, by which the authored
 * lookup finds the template.
 */
using vantrel.prefabs;
using vantrel.store;
using vrk.core.prefabs;
using vrk.core.rendering;

namespace vantrel.cards.views;

/// <summary>Chooses for products, by their kind, their set or one by one.</summary>
public sealed class ProductRewardRendererResolver : RendererResolver
{
    [Authored]
    private prefabs.PrefabLookup lookup = null!;

    public override SubscriptionProvider? GetPrefab(DataComposition item, VisibilityConfiguration configuration, object context)
    {
        if (!item.TryGetOne(out ProductData? product))
        {
            return null;
        }

        // Platform, quality and locale go in beside the product's type, set and archetype ID, so
        // one product can get different templates in different surroundings.
        var situation = new PrefabContext([]).WithProductTypeContext(product).WithSetContext(product).WithArchetypeIDContext(product.ArchetypeID)
            .WithPlatformContext().WithQualityContext().WithLocaleOverrideContext();
        return LookupUtil.GetPrefab<MetaData, SubscriptionProvider>(lookup, situation, context);
    }
}
