/*
 * Compares the main deck of a deck product with the player's cards. The result goes to the
 * heading, to the rows through the list bound to them at the start, to the mark about the
 * expedition format and to the card views. The sum of versions covers the collection, the decks
 * and the language as well as the product, since the output depends on them all.
 */
using vantrel.cards.data;
using vantrel.collection;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.store.views;

/// <summary>Tells of a ready-made deck which cards the player lacks: only these are paid for.</summary>
public sealed class DeckInsideRenderer : VersionedSubscriber<ProductData>
{
    private readonly VersionedList<DataComposition> missing = [];

    [Authored]
    private Text heading = null!;

    [Authored]
    private ScrollGrid rows = null!;

    /// <summary>For the deck's best cards.</summary>
    [Authored]
    private SubscriptionProvider[] cards = [];

    [Authored]
    private SceneObject notForExpedition = null!;

    private Collection collection = null!;
    private DeckContentsProvider decks = null!;

    protected override ulong version => base.version + collection.Version + decks.Version + L.Version;

    protected override void start()
    {
        collection = Collection.Find();
        decks = Finder.FindOrThrow<DeckContentsProvider>();
        rows.Model = missing;
    }

    protected override void dirtyUpdate()
    {
        // Without a known deck, everything displayed stays as it was.
        if (Model!.TryGetOne<DeckProductData>()?.DeckID is not { } id || !decks.Initialized || !decks.All.TryGetValue(id, out var deck))
        {
            return;
        }

        var main = DeckUtil.GetMainDeck(deck);
        var inside = SortUtil.SortCardsByWorth(Archetypes.Find().ArchetypesForIDs(main.Keys))
            .Where(static card => !card.GetOne<CardTypeData>().IsFreeMana).ToArray();
        // With 3 copies in the deck and 1 from CopiesOf, the pile is 2; with 4 it would be -1 and
        // drops out.
        var lacking = inside.Select(card => (Card: card, Count: main[card.ArchetypeID] - SetCards.CopiesOf(card.ArchetypeID)))
            .Where(static pile => pile.Count > 0).ToArray();
        // Counts copies, not different cards: piles of 2 and 1 give 3.
        heading.Value = lacking.Length == 0 ? L.LT("store.deck.owned") : L.LT("store.deck.missing", lacking.Sum(static pile => pile.Count));
        missing.Set(lacking.Select(static pile => new DataComposition(new ArchetypeStack(pile.Card) { CommonCount = pile.Count })));
        notForExpedition.SetActive(!DeckFlavors.Allows(DeckFormatData.EXPEDITION_FLAVOR, main.Keys));
        // Taken from inside, not from lacking, so cards the player already has appear here too.
        SubscriptionProvider.Fill(cards, inside.Where(static card => !card.GetOne<CardTypeData>().IsMana).Select(static card => card.Composition));
    }
}
