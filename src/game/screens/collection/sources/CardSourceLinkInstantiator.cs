/*
 * Rebuilds the list of a card's sets whenever the model changes: old entries are cleared, isFrom
 * picks the sets, and the prototype serves as template for each one shown. An entry gets a clone
 * of the card's type data together with a CardSourceData, so what subscribes there can read both
 * card and set.
 */
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.ui.lists;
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

    private readonly ShownCopies shown = [];

    protected override void start() => prototype.Object.SetActive(false);

    protected override void modelChanged()
    {
        shown.Clear();
        var type = Model!.TryGetOne<CardTypeData>();
        Set[] found = type is null || type.IsFreeMana ? [] : [.. Finder.FindOrThrow<SetFiltersProvider>().All.Values.Where(isFrom)];
        // Hidden sets count here too, so linkRoot can be active while the list stays empty.
        linkRoot.SetActive(found.Length > 0);

        foreach (var set in found.Where(static set => !set.HiddenFromDeckBuilder))
        {
            // Without a type, found is empty, so type isn't null here.
            shown.Add(prototype, listRoot.Transform, new DataComposition(type!.Clone(), new CardSourceData(set)));
        }
    }

    /// <summary>A card that names sets is from these alone.</summary>
    private bool isFrom(Set set) => Model!.GetAttribute(VantrelAttributes.SetLinks).Value is { Length: > 0 } links
        ? set.SetLink is { } link && Array.Exists(links, known => Equals(known.ID, link.ID))
        : SetUtil.SetFilterContainsArchetype(set.ID, Model);
}
