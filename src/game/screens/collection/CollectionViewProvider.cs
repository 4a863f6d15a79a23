using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.collection.zoom;
using vantrel.decks.edit;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.collection;

/// <summary>
/// The cards that the player sees on the screen of the collection: those of the <see cref="CardIndex"/> that pass the filters, which are the
/// data of the provider beside it.
/// </summary>
public sealed class CollectionViewProvider : Component, ICollectionViewModelProvider
{
    [Authored]
    private SortType sortType = SortType.Collection;

    [Authored]
    private ItemList list = null!;

    [Authored]
    private ScrollGrid grid = null!;

    /// <summary>Shows while there are no cards yet.</summary>
    [Authored]
    private SceneObject loading = null!;

    /// <summary>Active as long as there are cards that cannot be searched yet.</summary>
    [Authored]
    private SceneObject working = null!;

    [Authored]
    private ZoomedCardController zoom = null!;

    private readonly List<ArchetypeComponent> shown = [];
    private CardIndex index = null!;
    private DeckEditFilterData[] filters = [];
    private TextSearchFilterData search = null!;
    private ulong shownVersion;
    private ulong shownChoice;
    private string? shownQuery;

    /// <summary>In which order cards stand.</summary>
    public enum SortType
    {
        Collection = 0,
        Rewards = 1,
    }

    /// <summary>Whether all cards are there as they are now, and can be found by all their words.</summary>
    public bool IsReady => index.IsReady && !working.ActiveSelf;

    public IReadOnlyList<ArchetypeComponent> Shown => shown;

    public ICollectionViewModel GetCollectionViewModel() => AccountCollectionViewModel.Instance;

    /// <summary>From the search the player goes on to the first card found.</summary>
    public void GoToFirst()
    {
        showAll();

        if (shown.Count > 0)
        {
            grid.GoToFirst();
        }
    }

    protected override void OnCreated()
    {
        index = Finder.FindOrThrow<CardIndex>();
        var data = new DataComposition(
            new DeckFormatData(DeckFormatData.DefaultDeckFlavor, GameModes.None, deckFormatID: null, allowFormatChange: false), new OwnershipData());
        data.Add(DeckEditFilterData.MakeUsual(GetCollectionViewModel()));
        filters = data.GetMany<DeckEditFilterData>();
        search = data.GetOne<TextSearchFilterData>();
        this.GetComponentOrThrow<SubscriptionProvider>().Data = data;
    }

    protected override void OnFrame()
    {
        working.SetActive(!index.IsReady);
        loading.SetActive(!index.IsOrdered && shown.Count == 0);

        // Whoever leafs from one new card to the next finds them where they were, though they aren't new any more. Whoever signs out sees
        // this for a moment longer than there is a collection.
        if (!zoom.IsShowing && Collection.Find().Initialized)
        {
            showAll();
        }
    }

    private void showAll()
    {
        if (index.Cards.Count == 0)
        {
            // They are still being read, and "nothing found" would be wrong.
            return;
        }

        var choice = 0ul;

        foreach (var filter in filters)
        {
            choice += filter == search ? 0 : filter.Version;
        }

        // What a search finds changes by itself, too. Then players stay where they are.
        var isOtherChoice = shownVersion > 0 && (choice != shownChoice || search.SearchQuery != shownQuery);
        var version = choice + search.Version + index.Version + Collection.Find().Version;

        if (version == shownVersion && !isOtherChoice)
        {
            return;
        }

        (shownVersion, shownChoice, shownQuery) = (version, choice, search.SearchQuery);
        shown.Clear();

        foreach (var card in index.Cards)
        {
            if (matches(card))
            {
                shown.Add(card);
            }
        }

        if (sortType == SortType.Rewards)
        {
            shown.Sort(RewardsComparer.Default);
        }

        list.SetData(shown);

        // Keys pass over the empty list to what stands in its place.
        grid.Interactable = shown.Count > 0;

        if (isOtherChoice)
        {
            grid.ScrollToTop();
        }
    }

    private bool matches(ArchetypeComponent card)
    {
        // The plain ones, which everybody has, stand for them.
        if (card.GetAttribute(VantrelAttributes.IsPremium).Value == true
            && Collection.Find().GetTotalCount(card.ArchetypeID) == 0
            && new CardTypeData(card).IsFreeMana)
        {
            return false;
        }

        foreach (var filter in filters)
        {
            if (!filter.Matches(card))
            {
                return false;
            }
        }

        return true;
    }
}
