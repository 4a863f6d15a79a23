using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.model;

/// <summary>Decides what data belongs to a deck, and makes decks of what the player has chosen.</summary>
public sealed class VantrelDecks : IDeckFactory
{
    DeckComponent IDeckFactory.Create(SerializableDeck deck) => Create(deck);

    void IDeckFactory.Receive(DeckComponent deck) => NoteIfNew(deck);

    /// <param name="deck">The deck.</param>
    /// <param name="permissions">What the player may do with it; null if the deck says so itself. Copies of a deck keep what it says.</param>
    public static DeckComponent Create(SerializableDeck deck, ReadOnlyAttributes? permissions = null)
    {
        if (deck is null)
        {
            throw new InvalidOperationException("Cannot create DeckComponent from null SerializableDeck.");
        }

        var made = new DeckComponent(deck);
        compose(made, permissions ?? made!);
        return made;
    }

    /// <summary>The deck that a product contains, to look at it. Packs of which players will build one have no cards yet.</summary>
    /// <returns>Null if nobody knows the deck.</returns>
    public static DeckComponent? CreateFromProduct(ArchetypeComponent product)
    {
        var deck = product.TryGetOne<DeckProductData>() is { } known ? CreateUnchangeable(known.DeckID) : createEmpty(product);
        deck?.Composition!.Add(new ProductData(product!, product.ArchetypeID));
        return deck;
    }

    /// <summary>A deck that isn't the player's own. They can look at it and play with it, no more.</summary>
    /// <returns>Null if nobody knows the deck.</returns>
    public static DeckComponent? CreateUnchangeable(DeckID? id)
    {
        if (id is null || !Finder.FindOrThrow<DeckContentsProvider>().All.TryGetValue(id, out var contents))
        {
            Log.Error($"Unable to find Deck definition for DeckID: {id}");
            return null;
        }

        var deck = (DeckComponent)contents.Clone();
        compose(deck, noPermissions());
        return deck;
    }

    public static DeckComponent GetEmpty() => Create(new SerializableDeck { Piles = { [DeckConstants.GENERAL_PILE] = [] } });

    /// <summary>A deck to be saved.</summary>
    /// <param name="source">The deck that it was; null for a new one.</param>
    /// <param name="name">Its new name.</param>
    /// <param name="cards">How many it has of each card.</param>
    /// <param name="market">The same for its market.</param>
    /// <param name="cosmetics">What else belongs to it, by pile.</param>
    public static SerializableDeck GetSerializableDeck(
        DeckComponent? source,
        string name,
        IEnumerable<KeyValuePair<ArchetypeID, int>> cards,
        IEnumerable<KeyValuePair<ArchetypeID, int>> market,
        IReadOnlyDictionary<string, ArchetypeID[]> cosmetics)
    {
        var deck = new SerializableDeck
        {
            DeckID = source?.DeckID ?? SerializableDeck.EMPTY_DECKID,
            Name = name,
            Attributes = source is null ? new() : new((ReadOnlyAttributes)source!),
            Piles = { [DeckConstants.GENERAL_PILE] = spread(cards), [DeckConstants.MARKET_PILE] = spread(market) },
        };

        foreach (var pile in DeckConstants.CosmeticsPileNames)
        {
            if (cosmetics.TryGetValue(pile, out var chosen))
            {
                deck.Piles[pile] = chosen;
            }
        }

        return deck;
    }

    /// <summary>The player's decks for a way to play.</summary>
    public static Dictionary<DeckID, DeckComponent> GetDecksForFlavor(string flavor)
    {
        var found = new Dictionary<DeckID, DeckComponent>();

        foreach (var (id, deck) in Decks.Find().All)
        {
            if (((ReadOnlyAttributes)deck!).GetAttribute(VantrelAttributes.Hidden).Value != true && DeckFlavors.Of(deck).Contains(flavor))
            {
                found.Add(id, deck);
            }
        }

        return found;
    }

    /// <summary>
    /// A deck of the player's own that comes later than the others is one that they have just got or made. It stands first among them, and is marked until
    /// they have looked at it.
    /// </summary>
    public static void NoteIfNew(DeckComponent deck)
    {
        if (!Decks.Find().Initialized || deck.DeckID.Equals(SerializableDeck.EMPTY_DECKID)
            || Finder.FindOrThrow<DeckLastEditedTimes>() is var times && times.DeckHasTimeSet(deck.DeckID))
        {
            return;
        }

        Finder.FindOrThrow<LocalDeckListViewState>().SetDeckEverSeen(deck.DeckID, isSeen: false);
        times.SetTimeForDeck(deck.DeckID);

        // One that can't be played yet is nobody's favourite.
        if (Archetypes.Find().Initialized && Finder.FindOrThrow<DeckValidationProvider>().Allows(deck, DeckConstants.Default.DeckFormatID, out _))
        {
            Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().Prefer(deck);
        }
    }

    private static DeckComponent createEmpty(ArchetypeComponent product)
    {
        var attributes = new MutableAttributes();
        attributes.SetAttribute(VantrelAttributes.CardImage, product.GetAttribute(VantrelAttributes.CardImage).Value);
        attributes.SetAttribute(VantrelAttributes.Description, product.GetAttribute(VantrelAttributes.Description).Value);
        var deck = new DeckComponent(
            new DeckID((Guid)product.ArchetypeID), product.GetAttribute(VantrelAttributes.Name).Value?.DisplayText ?? "", [], deckLocked: null, attributes);
        compose(deck, noPermissions());
        return deck;
    }

    private static ReadOnlyAttributes noPermissions()
    {
        var permissions = new MutableAttributes();
        permissions.SetAttribute(VantrelAttributes.CannotCloneDeck, true);
        permissions.SetAttribute(VantrelAttributes.CannotDeleteDeck, true);
        permissions.SetAttribute(VantrelAttributes.CannotEditDeck, true);
        permissions.SetAttribute(VantrelAttributes.CannotRenameDeck, true);
        return permissions.AsReadOnly;
    }

    private static void compose(DeckComponent deck, ReadOnlyAttributes permissions)
    {
        ReadOnlyAttributes attributes = deck!;
        _ = new DataComposition(
            deck,
            new DeckNameData(attributes.GetAttribute(VantrelAttributes.DeckName), attributes.GetAttribute(VantrelAttributes.UseDefaultDeckName)),
            new DescriptionFromAttribute(attributes.GetAttribute(VantrelAttributes.Description)),
            new DeckPermissionsData(permissions),
            new DeckColorsData(),
            new DeckSelectData(),
            new DeckImage(attributes.GetAttribute(VantrelAttributes.CardImage), deck));
    }

    private static ArchetypeID[] spread(IEnumerable<KeyValuePair<ArchetypeID, int>> cards) =>
        [.. cards.SelectMany(static card => Enumerable.Repeat(card.Key, card.Value))];
}
