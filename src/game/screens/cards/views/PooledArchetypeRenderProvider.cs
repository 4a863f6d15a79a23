using vantrel.cards.data;
using vantrel.match.views;
using vantrel.store;
using vrk.core.pooling;
using vrk.core.rendering;

namespace vantrel.cards.views;

/// <summary>Shows cards on screens where many of them come and go: what is no longer shown is kept for the next card that looks alike.</summary>
public sealed class PooledArchetypeRenderProvider : ArchetypeRenderProvider
{
    /// <summary>The templates of whole cards, with "{0}" for the kind if they differ by that.</summary>
    [Authored]
    private string prefabPathFormat = "cards/views/Card";

    [Authored]
    private SubscriptionProvider? DeckImagePrefab;

    [Authored]
    private SubscriptionProvider? EmotePrefab;

    [Authored]
    private SubscriptionProvider? PlaymatSkinPrefab;

    /// <summary>Chooses for all other products.</summary>
    [Authored]
    private RendererResolver? productResolver;

    /// <summary>Templates of which more copies are needed than of others, or in advance.</summary>
    [Authored]
    private List<SubscriptionProviderPrefabPoolDef> pools = [];

    /// <summary>How many copies are made in advance of any other template, when it is first needed.</summary>
    [Authored]
    private int preCardPoolCount;

    /// <summary>How many of those are kept at most.</summary>
    [Authored]
    private int maxCardPoolCount = 4;

    private Transform spares = null!;
    private PrefabPoolGroup<SubscriptionProvider> pool = null!;

    /// <summary>Forgets all views that aren't shown at the moment.</summary>
    public void EmptyPools() => pool.EmptyAllPools();

    protected override void OnCreated()
    {
        spares = new SceneObject("Spares", Transform).Transform;
        pool = new PrefabPoolGroup<SubscriptionProvider>(pools.Select(wanted => wanted.CreatePrefabPool(spares)));
    }

    protected override DetailedCardSelector makeSelector() => new(prefabPathFormat, this);

    protected override SubscriptionProvider? chooseWhole(CardTypeData card, VisibilityConfiguration configuration) => card.CardType switch
    {
        CardTypes.Emote => EmotePrefab,
        CardTypes.DeckImage => DeckImagePrefab,
        _ => base.chooseWhole(card, configuration),
    };

    protected override SubscriptionProvider? chooseForProduct(ProductData product, VisibilityConfiguration configuration) =>
        product.ProductType == ProductTypes.CollectibleBases ? PlaymatSkinPrefab
        : productResolver.Exists() ? productResolver.GetPrefab(product.Composition!, configuration, this)
        : base.chooseForProduct(product, configuration);

    protected override RendererInfo fetchRenderer(DataComposition data, VisibilityConfiguration configuration)
    {
        var prefab = getPrefabForData(data, configuration);

        if (!pool.HasPool(prefab))
        {
            pool.AddPool(new PrefabPool<SubscriptionProvider>(prefab, spares, maxCardPoolCount, preCardPoolCount));
        }

        return new RendererInfo(prefab, pool.Request(prefab, Transform));
    }

    protected override void cleanupRenderer(RendererInfo info)
    {
        forget(info.Instance);
        pool.Release(info.Prefab, info.Instance);
    }
}
