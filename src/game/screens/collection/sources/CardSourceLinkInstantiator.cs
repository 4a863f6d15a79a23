using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;

namespace vantrel.collection.sources;

/// <summary>Lists where a card is to be had. Power that everybody has comes from nowhere.</summary>
public sealed class CardSourceLinkInstantiator : Subscriber<ArchetypeComponent>
{
    [Authored]
    private SubscriptionProvider prototype = null!;

    [Authored]
    private SceneObject listRoot = null!;

    [Authored]
    private SceneObject linkRoot = null!;

    private readonly List<SceneObject> shown = [];

    protected override void start() => prototype.Object.SetActive(false);

    protected override void modelChanged()
    {
        shown.ForEach(static item => item.Destroy());
        shown.Clear();
        var type = Model!.TryGetOne<CardTypeData>();
        Set[] found = type is null || type.IsFreeMana ? [] : [.. Finder.FindOrThrow<SetFiltersProvider>().All.Values.Where(isFrom)];
        linkRoot.SetActive(found.Length > 0);

        foreach (var set in found.Where(static set => !set.HiddenFromDeckBuilder))
        {
            var item = prototype.Object.Copy(listRoot.Transform);
            item.GetComponent<SubscriptionProvider>()!.Data = new DataComposition(type!.Clone(), new CardSourceData(set));
            item.SetActive(true);
            shown.Add(item);
        }
    }

    /// <summary>A card that names sets is from these alone.</summary>
    private bool isFrom(Set set) => Model!.GetAttribute(VantrelAttributes.SetLinks).Value is { Length: > 0 } links
        ? set.SetLink is { } link && Array.Exists(links, known => Equals(known.ID, link.ID))
        : SetUtil.SetFilterContainsArchetype(set.ID, Model);
}
