/*
 * Picks a prefab for each piece of data and applies the wanted configuration to an instance of it.
 * getPrefabForData goes by the components that the data carries and hands on to chooseForStack,
 * chooseForCard or chooseForProduct; whole cards go on through chooseWhole to the selector, which
 * OnStarted must have made by then. configureRenderer sets parent, pointer blocking, fit, grayness
 * and selection. The parts it needs are looked up once per instance and shared through
 * cachedInstanceComponents.
 */
using vantrel.cards;
using vantrel.cards.data;
using vantrel.decks.model;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.input.modules;
using vrk.core.rendering;
using vrk.engine.ui;

namespace vantrel.match.views;

/// <summary>Shows cards, stacks of them, decks and what else players own, each by a template for its kind and for how much of it is to be seen.</summary>
public class ArchetypeRenderProvider : RenderProvider
{
    /// <summary>
    /// Spares a lookup of the same parts each time an instance is configured. An entry has to go
    /// when its instance is released or shows something else, or settings would reach parts found
    /// for the earlier content.
    /// </summary>
    private readonly Dictionary<SubscriptionProvider, RendererComponents> cachedInstanceComponents = [];

    /// <summary>A stack with all that players can do with it.</summary>
    [Authored]
    private SubscriptionProvider? DetailedStackRenderer;

    /// <summary>A stack that is only looked at.</summary>
    [Authored]
    private SubscriptionProvider? BasicStackRenderer;

    /// <summary>A line of a list.</summary>
    [Authored]
    private SubscriptionProvider? TileCardRenderer;

    /// <summary>A picture on a wall of them.</summary>
    [Authored]
    private SubscriptionProvider? LargeTileCardRenderer;

    /// <summary>A power card's line.</summary>
    [Authored]
    private SubscriptionProvider? ManaTileCardRenderer;

    [Authored]
    private SubscriptionProvider? DeckPrefab;

    /// <summary>
    /// Stands for products of the type Sleeve.
    /// </summary>
    [Authored]
    private SubscriptionProvider? CardBackPrefab;

    /// <summary>Packs of a set that has none look like those of the first.</summary>
    [Authored]
    private List<PackPrefabData> packPrefabs = [];

    [Authored]
    private PrefabSet SingleRenderers = new();

    /// <summary>Chooses for cards.</summary>
    protected DetailedCardSelector selector { get; private set; } = null!;

    protected override void OnStarted() => selector = makeSelector();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        cachedInstanceComponents.Clear();
    }

    protected override SubscriptionProvider getPrefabForData(DataComposition data, VisibilityConfiguration configuration)
    {
        // A configuration of another type carries no mode and is taken to ask for the whole card.
        var mode = configuration is VantrelConfiguration wanted ? wanted.Mode : DisplayMode.Detailed;
        // The order matters where data carries several of these components: a stack that also has
        // CardTypeData is shown as a stack. Data with none of them ends in the exception below.
        var prefab = data.TryGetOne(out ArchetypeStack? stack) ? chooseForStack(stack, mode)
            : data.Has<DeckComponent>() ? DeckPrefab
            : data.TryGetOne(out CardTypeData? card) ? chooseForCard(card, mode, configuration)
            : data.TryGetOne(out ProductData? product) ? chooseForProduct(product, configuration)
            : null;

        // Fails both when no case applies and when the chosen template was never assigned, so
        // either one ends in the same exception.
        if (prefab.Exists())
        {
            return prefab;
        }

        var archetype = data.TryGetOne<ArchetypeComponent>()?.ArchetypeID.ToString() ?? "(null ArchetypeID)";
        throw new InvalidOperationException($"Not configured to render archetype {archetype} with this data/config.");
    }

    protected override void cleanupRenderer(RendererInfo info)
    {
        // Without this the cache would hold on to an instance that is no longer shown.
        forget(info.Instance);
        base.cleanupRenderer(info);
    }

    protected override void configureRenderer(VisibilityConfiguration configuration, SubscriptionProvider instance)
    {
        // Configuring needs a VantrelConfiguration; the cast throws for any other type, though
        // choosing a prefab accepts them.
        var wanted = (VantrelConfiguration)configuration;
        var components = componentsOf(instance);

        // The parent is set only if it differs, which spares the hierarchy a change on each pass.
        // Without a wanted parent the instance stays where it is.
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

        // A template with a grayscale part must come with a GrayConfig, just as one with a
        // selectable part must come with SelectableData.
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

    /// <summary>Finds the templates of whole cards, as this provider starts.</summary>
    protected virtual DetailedCardSelector makeSelector() => new(this);

    /// <summary>Chooses for a card, or who stands for a player, that is shown whole.</summary>
    protected virtual SubscriptionProvider? chooseWhole(CardTypeData card, VisibilityConfiguration configuration) =>
        card.CardType is CardTypes.Avatar or CardTypes.DeckImage ? SingleRenderers.AvatarPrefab : selector.Select(card, configuration);

    /// <summary>
    /// Of several entries for the pack's own set the first counts, but of those for set 1, the
    /// fallback, the last. With entries for sets 1 and 3, a pack of set 2 gets that of set 1. If
    /// neither is found, the result is null and getPrefabForData throws.
    /// </summary>
    protected virtual SubscriptionProvider? chooseForProduct(ProductData product, VisibilityConfiguration configuration) => product.ProductType switch
    {
        ProductTypes.Sleeve => CardBackPrefab,
        ProductTypes.Packs =>
            (packPrefabs.Find(pack => pack.SetNumber == product.SetNumber) ?? packPrefabs.FindLast(static pack => pack.SetNumber == 1))?.Prefab,
        _ => null,
    };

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

    /// <summary>
    /// DisplayOnly matters for Detailed alone. Invisible has no template here, so asking for it
    /// makes getPrefabForData throw.
    /// </summary>
    private SubscriptionProvider? chooseForStack(ArchetypeStack stack, DisplayMode mode) => mode switch
    {
        DisplayMode.Detailed => stack.DisplayOnly ? BasicStackRenderer : DetailedStackRenderer,
        DisplayMode.Simple => TileCardRenderer,
        DisplayMode.Advanced => LargeTileCardRenderer,
        _ => null,
    };

    /// <summary>
    /// In Detailed, a card without a type gives null and so an exception, before the selector could
    /// put a unit's template in its place. In Simple it gets the plain tile, as its type isn't
    /// Power.
    /// </summary>
    private SubscriptionProvider? chooseForCard(CardTypeData card, DisplayMode mode, VisibilityConfiguration configuration) => mode switch
    {
        DisplayMode.Detailed => card.CardType is null ? null : chooseWhole(card, configuration),
        DisplayMode.Simple => card.CardType == CardTypes.Power ? ManaTileCardRenderer : TileCardRenderer,
        DisplayMode.Advanced => LargeTileCardRenderer,
        _ => null,
    };

    public sealed class PackPrefabData
    {
        [Authored]
        public int SetNumber;

        [Authored]
        public SubscriptionProvider Prefab = null!;
    }

    public sealed class PrefabSet
    {
        /// <summary>
        /// Used by chooseWhole for avatars and deck images, which bypass the selector.
        /// </summary>
        [Authored]
        public SubscriptionProvider? AvatarPrefab;
    }
}
