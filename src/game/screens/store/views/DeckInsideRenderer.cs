using vantrel.cards.data;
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
        if (Model!.TryGetOne<DeckProductData>()?.DeckID is not { } id || !decks.Initialized || !decks.All.TryGetValue(id, out var deck))
        {
            return;
        }

        var archetypes = Archetypes.Find();
        var main = DeckUtil.GetMainDeck(deck)
            .Select(pile => (Card: archetypes.TryGetArchetype(pile.Key, out var card) ? card : null, pile.Value))
            .Where(static pile => pile.Card?.TryGetOne<CardTypeData>() is { IsFreeMana: false })
            .Select(static pile => (Card: pile.Card!, Count: pile.Value))
            .OrderByDescending(static pile => pile.Card.GetOne<CardTypeData>().Rarity).ThenByDescending(static pile => pile.Card.GetOne<CardCostData>().Cost)
            .ToArray();
        var lacking = main.Select(pile => (pile.Card, Count: pile.Count - collection.GetTotalCount(pile.Card.ArchetypeID)))
            .Where(static pile => pile.Count > 0).ToArray();
        heading.Value = lacking.Length == 0 ? L.LT("store.deck.owned") : L.LT("store.deck.missing", lacking.Sum(static pile => pile.Count));
        missing.Set(lacking.Select(static pile => new DataComposition(new ArchetypeStack(pile.Card) { CommonCount = pile.Count })));
        var best = main.Where(static pile => !pile.Card.GetOne<CardTypeData>().IsMana).Take(cards.Length).ToArray();

        for (var i = 0; i < cards.Length; i++)
        {
            cards[i].SetActive(i < best.Length);

            if (i < best.Length)
            {
                cards[i].Data = best[i].Card.Composition;
            }
        }
    }
}
