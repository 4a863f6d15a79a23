using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.decks.model;
using vantrel.decks.text;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.select;

/// <summary>The decks that the player can choose on this screen, in their order: their own, or those that a game offers.</summary>
public sealed class DeckListModel : Component, IVersionedModel
{
    private readonly VersionedList<DeckComponent> current = [];
    private readonly VersionedList<DeckComponent> offered = [];
    private DeckFolder? folder;
    private ulong listedVersion;

    public DeckListModel() => AllDecks = new Listed(this);

    public ulong Version => Decks.Find().Version + offered.Version + Versions.Of(folder);

    public ReadOnlyVersionedList<DeckComponent> AllDecks { get; }

    /// <summary>Whether the player keeps a deck in a file, so that the server doesn't know it.</summary>
    public bool IsFromFile(DeckComponent deck) => folder?.Decks.Contains(deck) == true;

    protected override void OnCreated()
    {
        var context = ContextObjectUtil.GetContextObject(BaseSelectDeck.ContextName);

        if (context?.TryGetOne<TournamentProductToSelect>() is { } products)
        {
            var archetypes = Archetypes.Find().All;
            offered.AddRange(products.ProductsToSelectFrom.Select(product => VantrelDecks.CreateFromProduct(archetypes[product])).OfType<DeckComponent>());
        }
        else if (context?.TryGetOne<DeckSelectChoices>() is { } choices)
        {
            offered.AddRange(choices.DecksToSelectFrom.Select(VantrelDecks.CreateUnchangeable).OfType<DeckComponent>());
        }
        else if (System.IO.Path.Combine(Engine.Current.Host.DataFolder, "Decks") is var path && Directory.Exists(path))
        {
            folder = new DeckFolder(path);
        }
    }

    protected override void OnDestroyed() => folder?.Dispose();

    private DeckComponent[] list()
    {
        if (offered.Count > 0)
        {
            return offered.ToArray();
        }

        var decks = Decks.Find();
        DeckComponent[] own = [.. decks.All.Values.Where(static deck => ((ReadOnlyAttributes)deck!).GetAttribute(VantrelAttributes.Hidden).Value != true)];
        DeckComponent[] all = [.. folder?.Decks.Where(deck => !Array.Exists(own, saved => isSame(saved, deck))) ?? [], .. own];
        return decks.Initialized ? sort(all) : all;
    }

    /// <summary>Whoever has saved a deck from a file sees it once, until they change it.</summary>
    private static bool isSame(DeckComponent saved, DeckComponent fromFile) =>
        saved.Name == fromFile.Name && DeckUtil.GetMainDeck(saved).ToHashSet().SetEquals(DeckUtil.GetMainDeck(fromFile));

    /// <summary>As the player left them. New ones come first.</summary>
    private static DeckComponent[] sort(DeckComponent[] decks)
    {
        var order = Finder.FindOrThrow<CloudPrefsDeckOrder>();
        var times = Finder.FindOrThrow<DeckLastEditedTimes>();

        // Asking for a time that isn't there would write one, and move the deck.
        DeckComponent[] sorted = order.DeckIDs.Count == 0
            ? [.. decks.OrderByDescending(deck => times.DeckHasTimeSet(deck.DeckID) ? times.LastTimeUsed(deck.DeckID) : 0)]
            : [.. decks.OrderBy(deck => order.DeckIDs.IndexOf(deck.DeckID))];

        if (sorted.Length > 0 && !order.DeckIDs.Contains(sorted[0].DeckID))
        {
            order.SetLocalData(sorted);
        }

        return sorted;
    }

    /// <summary>They are put together when somebody reads them.</summary>
    private sealed class Listed(DeckListModel model) : ReadOnlyVersionedList<DeckComponent>(model.current)
    {
        protected override void updateItems()
        {
            if (model.listedVersion != model.Version)
            {
                model.listedVersion = model.Version;
                model.current.Set(model.list());
            }
        }
    }
}
