using vantrel.cards.data;
using vantrel.decks.model;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.decks.select.display;

/// <summary>Shows the rarest cards of a deck, by which players know what it is about.</summary>
public sealed class DeckBestCards : VersionedSubscriber<DeckComponent>
{
    /// <summary>For the rarest one first.</summary>
    [Authored]
    private SubscriptionProvider[] cards = [];

    protected override void dirtyUpdate()
    {
        var archetypes = Archetypes.Find();
        var best = DeckUtil.GetMainDeck(Model!).Keys
            .Select(id => archetypes.TryGetArchetype(id, out var card) ? card : null).OfType<ArchetypeComponent>()
            .Where(static card => card.TryGetOne<CardTypeData>() is { IsMana: false })
            .OrderByDescending(static card => card.GetOne<CardTypeData>().Rarity)
            .ThenByDescending(static card => card.GetOne<CardCostData>().Cost)
            .Take(cards.Length).ToArray();

        for (var i = 0; i < cards.Length; i++)
        {
            cards[i].Object.SetActive(i < best.Length);

            if (i < best.Length)
            {
                cards[i].Data = best[i].Composition;
            }
        }
    }
}
