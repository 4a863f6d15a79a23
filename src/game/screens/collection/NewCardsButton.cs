using vantrel.decks.edit;
using vantrel.decks.edit.filters;
using vrk.core.collection;
using vrk.engine.drawing;

namespace vantrel.collection;

/// <summary>Says how many cards are new, and finds them. It is gone once the player has looked at all of them.</summary>
public sealed class NewCardsButton : Subscriber<TextSearchFilterData>
{
    [Authored]
    private SceneObject button = null!;

    [Authored]
    private Text label = null!;

    private CardIndex index = null!;
    private LocalCollectionViewProvider views = null!;
    private ulong countedVersion;

    /// <summary>Writes the word into the search that finds them.</summary>
    public void Event_ShowNew() => Model?.SearchQuery = L.LT("deckbuilder.filter.new");

    protected override void start()
    {
        index = Finder.FindOrThrow<CardIndex>();
        views = Finder.FindOrThrow<LocalCollectionViewProvider>();
    }

    protected override void update()
    {
        // The cards themselves come first.
        if (index.IsReady && views.Version + index.Version + L.Version is var version && version != countedVersion)
        {
            countedVersion = version;
            var count = index.Cards.Count(card => Collection.Find().CardCounts.ContainsKey(card.ArchetypeID)
                && views.IsNew(AccountCollectionViewModel.Name, card));
            button.SetActive(count > 0);
            label.Value = L.LT("collection.new", count);
        }
    }
}
