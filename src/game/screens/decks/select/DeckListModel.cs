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
    private readonly List<DeckComponent> current = [];
    private readonly VersionedList<DeckComponent> offered = [];
    private DeckFolder? folder;
    private ulong listedVersion;

    public ulong Version => Decks.Find().Version + offered.Version + (folder?.Version ?? 0);

    public IReadOnlyList<DeckComponent> AllDecks
    {
        get
        {
            if (listedVersion != Version)
            {
                listedVersion = Version;
                list();
            }

            return current;
        }
    }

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

    private void list()
    {
        current.Clear();

        if (offered.Count > 0)
        {
            current.AddRange(offered);
            return;
        }

        var decks = Decks.Find();
        current.AddRange(folder?.Decks ?? []);
        current.AddRange(decks.All.Values.Where(static deck => ((ReadOnlyAttributes)deck!).GetAttribute(VantrelAttributes.Hidden).Value != true));

        if (decks.Initialized)
        {
            sort();
        }
    }

    /// <summary>As the player left them. New ones come first.</summary>
    private void sort()
    {
        var order = Finder.FindOrThrow<CloudPrefsDeckOrder>();
        var times = Finder.FindOrThrow<DeckLastEditedTimes>();

        // Asking for a time that isn't there would write one, and move the deck.
        DeckComponent[] sorted = order.DeckIDs.Count == 0
            ? [.. current.OrderByDescending(deck => times.DeckHasTimeSet(deck.DeckID) ? times.LastTimeUsed(deck.DeckID) : 0)]
            : [.. current.OrderBy(deck => order.DeckIDs.IndexOf(deck.DeckID))];
        current.Clear();
        current.AddRange(sorted);

        if (current.Count > 0 && !order.DeckIDs.Contains(current[0].DeckID))
        {
            order.SetLocalData(current);
        }
    }
}
