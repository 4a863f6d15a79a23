using vantrel.data;
using vantrel.store;
using vrk.core.archetypes;

namespace vantrel.news.older;

/// <summary>Shows on a page what it offers, and what there is to say about products of that kind.</summary>
public sealed class MOTDEnableProductByType : Subscriber<ProductData>
{
    /// <summary>For views of the product's own picture.</summary>
    [Authored]
    private SubscriptionProvider productImageProvider = null!;

    [Authored]
    private List<ProductTypeElements> productObjects = [];

    protected override void modelChanged()
    {
        productImageProvider.Data = new DataComposition(new BasicImage(Model!.CardImage), Data!.GetOne<ArchetypeComponent>().Clone());

        foreach (var elements in productObjects)
        {
            var isShown = Model.ProductType is { } type && elements.ProductTypes.Contains(type);
            elements.Objects.ForEach(one => one.SetActive(isShown));
        }
    }

    /// <summary>What shows for some kinds of products only.</summary>
    public sealed class ProductTypeElements
    {
        [Authored]
        public List<ProductTypes> ProductTypes { get; } = [];

        [Authored]
        public List<SceneObject> Objects { get; } = [];
    }
}

/// <summary>Does something on pages of certain kinds.</summary>
public sealed class EventsFromMOTDSubpageType : VersionedSubscriber<MOTDTileSubpageData>
{
    [Authored]
    private List<SubpageEvent> subpageEvents = [];

    protected override void dirtyUpdate()
    {
        foreach (var one in subpageEvents)
        {
            if (one.SubpageType == Model!.SubpageTemplate)
            {
                one.OnEventMatch.Invoke();
            }
        }
    }

    public sealed class SubpageEvent
    {
        /// <summary>As <see cref="MOTDTileSubpageData.SubpageTemplate"/> names it.</summary>
        [Authored]
        public string SubpageType { get; private set; } = "";

        [Authored("onEventMatch")]
        public SceneEvent OnEventMatch { get; } = new();
    }
}
