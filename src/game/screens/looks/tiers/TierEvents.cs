/*
 * Passes what is known about tiers on to scene events and to a text. The subscribers work out
 * their answer anew when their data changes, either by asking TieredProductProvider about an
 * archetype or from the TieredProductData that InstantiateCosmeticPreviewItems adds to its items.
 * The paging component instead looks at its parents a single time, when it starts.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.looks.tiers;

/// <summary>Says once whether there is more than one page to leaf through.</summary>
public sealed class EventsForCanPageInstantiatedItemDisplay : Component
{
    [Authored]
    private SceneEvent<bool> onCanPaginate = new();

    /// <summary>
    /// Both directions count because the list can open at its end: with three tiers, one to a page,
    /// and the third reached, only going back is possible. Without a list among the parents it
    /// sends false.
    /// </summary>
    protected override void OnStarted() =>
        onCanPaginate.Invoke(Object.GetComponentInParents<InstantiateCosmeticPreviewItems>() is var pages
            && pages.Exists()
            && (pages.CanIncrementDisplay || pages.CanDecrementDisplay));
}

/// <summary>Says whether something comes in tiers.</summary>
public sealed class EventsForIsTieredProduct : Subscriber<ArchetypeComponent>
{
    [Authored]
    private SceneEvent<bool> onIsTieredProduct = new();

    /// <summary>
    /// A tier's own archetype gives true as well, since the provider matches products and their
    /// tiers alike.
    /// </summary>
    protected override void modelChanged() =>
        onIsTieredProduct.Invoke(Finder.FindOrThrow<TieredProductProvider>().GetTieredProduct(Model!.ArchetypeID) is not null);
}

/// <summary>Says by which attributes of the account something gets its tiers.</summary>
public sealed class EventsForTieredProductAttributes : Subscriber<ArchetypeComponent>
{
    [Authored]
    private List<TieredProductAttributeEvent> tieredProductAttributeEvents = [];

    protected override void modelChanged()
    {
        var tiers = Finder.FindOrThrow<TieredProductProvider>().GetTieredProduct(Model!.ArchetypeID)?.Tiers.TierInfo;

        foreach (var one in tieredProductAttributeEvents)
        {
            // One tier with another attribute is enough for false, and a tier without a predicate
            // counts as attribute 0. What has no tiers gives null and so false; an empty list of
            // tiers gives true.
            one.TieredAttributeEvent.Invoke(tiers?.All(tier => tier.PredicateAttributeName == one.AttributeName) == true);
        }
    }

    public sealed class TieredProductAttributeEvent
    {
        /// <summary>Its key.</summary>
        [Authored]
        public int AttributeName { get; set; }

        [Authored]
        public SceneEvent<bool> TieredAttributeEvent { get; } = new();
    }
}

/// <summary>Says whether the player has reached a tier, and whether it is their highest.</summary>
public sealed class EventsForTieredProductOwnership : Subscriber<TieredProductData>
{
    [Authored]
    private SceneEvent onTierIsOwned = new();

    [Authored]
    private SceneEvent onTierNotOwned = new();

    [Authored]
    private SceneEvent onIsCurrentTier = new();

    [Authored]
    private SceneEvent onNotCurrentTier = new();

    /// <summary>
    /// One event of each pair fires, and the pairs are independent. With the product owned and the
    /// third tier current, an unlocked first tier fires onTierIsOwned and onNotCurrentTier. A
    /// current tier can also be not owned, because HasUnlocked requires the product itself while
    /// IsCurrentTier doesn't.
    /// </summary>
    protected override void modelChanged()
    {
        (Model!.HasUnlocked ? onTierIsOwned : onTierNotOwned).Invoke();
        (Model.IsCurrentTier ? onIsCurrentTier : onNotCurrentTier).Invoke();
    }
}

/// <summary>Says of which kind something in tiers is.</summary>
public sealed class EventsForTieredProductType : Subscriber<ArchetypeComponent>
{
    [Authored]
    private List<EventsForTieredType> tieredProductEvents = [];

    protected override void modelChanged()
    {
        var (card, product) = (Model!.GetAttribute(VantrelAttributes.CardType).Value, Model.GetAttribute(VantrelAttributes.ProductType).Value);

        foreach (var one in tieredProductEvents)
        {
            // Entries that don't match get false, so what an earlier model switched on is switched
            // off again. Two kinds are told by card type, two by product type.
            one.ProductEvent.Invoke(one.ProductType switch
            {
                TieredProductProvider.TieredProductType.Avatars => card == CardTypes.Avatar,
                TieredProductProvider.TieredProductType.Totems => product == ProductTypes.Collectibles,
                TieredProductProvider.TieredProductType.CardBacks => product == ProductTypes.Sleeve,
                TieredProductProvider.TieredProductType.DeckImages => card == CardTypes.DeckImage,
                _ => false,
            });
        }
    }

    public sealed class EventsForTieredType
    {
        [Authored]
        public TieredProductProvider.TieredProductType ProductType { get; set; }

        [Authored]
        public SceneEvent<bool> ProductEvent { get; } = new();
    }
}

/// <summary>Shows which tier something is on the text of its object.</summary>
public sealed class TieredProductNameRenderer : Subscriber<TieredProductData>
{
    private Text tieredText = null!;

    protected override void start()
    {
        tieredText = this.GetComponentOrThrow<Text>();
        tieredText.Value = "";
    }

    /// <summary>
    /// Data without a tier, such as the basic product that can precede the tiers, blanks the text
    /// instead of leaving the previous tier's name.
    /// </summary>
    protected override void dataChanged() => tieredText.Value = Data!.TryGetOne<TieredProductData>()?.TierString ?? "";
}
