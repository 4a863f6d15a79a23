using vantrel.cards;
using vantrel.cards.data;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.input.modules;
using vrk.core.rendering;
using vrk.engine.ui;

namespace vantrel.match.views;

/// <summary>Shows cards, and what else players own, each by a template for its kind.</summary>
public class ArchetypeRenderProvider : RenderProvider
{
    private readonly Dictionary<SubscriptionProvider, RendererComponents> cachedInstanceComponents = [];

    [Authored]
    private SubscriptionProvider? AvatarPrefab;

    [Authored]
    private SubscriptionProvider? CardBackPrefab;

    /// <summary>Packs of a set that has none look like those of the first.</summary>
    [Authored]
    private List<PackPrefabData> packPrefabs = [];

    /// <summary>Chooses for cards.</summary>
    protected DetailedCardSelector selector { get; private set; } = null!;

    protected override void OnStarted() => selector = new DetailedCardSelector(this);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        cachedInstanceComponents.Clear();
    }

    protected override SubscriptionProvider getPrefabForData(DataComposition data, VisibilityConfiguration configuration)
    {
        var prefab = data.TryGetOne(out CardTypeData? card) && card.CardType is { } type
            ? (type is CardTypes.Avatar or CardTypes.DeckImage ? AvatarPrefab : selector.Select(card, configuration))
            : data.TryGetOne(out ProductData? product) ? choose(product)
            : null;

        return prefab.Exists() ? prefab : throw new InvalidOperationException(
            $"Not configured to render archetype {data.TryGetOne<ArchetypeComponent>()?.ArchetypeID.ToString() ?? "(null ArchetypeID)"} with this data/config.");
    }

    protected override void cleanupRenderer(RendererInfo info)
    {
        forget(info.Instance);
        base.cleanupRenderer(info);
    }

    protected override void configureRenderer(VisibilityConfiguration configuration, SubscriptionProvider instance)
    {
        var wanted = (VantrelConfiguration)configuration;
        var components = componentsOf(instance);

        if (wanted.Parent.Exists() && instance.Transform.Parent != wanted.Parent)
        {
            instance.Transform.SetParent(wanted.Parent);
        }

        if (components.Group.Exists())
        {
            components.Group.BlocksPointer = !wanted.ColliderDisabled;
        }

        if (components.Faces.Exists())
        {
            components.Faces.Fit(wanted.Transform.position, wanted.Transform.scale.X);
        }

        if (components.Grayscale.Exists())
        {
            components.Grayscale.Gray = wanted.GrayConfig!.Gray;
        }

        if (components.Selectable.Exists())
        {
            if (wanted.SelectableData!.AutoSelect)
            {
                EventSystem.Current.SelectIfAllowed(components.Selectable);
            }

            components.Selectable.Interactable = wanted.SelectableData.Interactable;
        }
    }

    private protected RendererComponents componentsOf(SubscriptionProvider instance)
    {
        if (!cachedInstanceComponents.TryGetValue(instance, out var components))
        {
            components = RendererComponents.Of(instance);
            cachedInstanceComponents.Add(instance, components);
        }

        return components;
    }

    /// <summary>A view that is kept may show something else next.</summary>
    protected void forget(SubscriptionProvider instance) => cachedInstanceComponents.Remove(instance);

    private SubscriptionProvider? choose(ProductData product) => product.ProductType switch
    {
        ProductTypes.Sleeve => CardBackPrefab,
        ProductTypes.Packs => (packPrefabs.Find(pack => pack.SetNumber == product.SetNumber) ?? packPrefabs.FindLast(static pack => pack.SetNumber == 1))?.Prefab,
        _ => null,
    };

    public sealed class PackPrefabData
    {
        [Authored]
        public int SetNumber;

        [Authored]
        public SubscriptionProvider Prefab = null!;
    }
}
