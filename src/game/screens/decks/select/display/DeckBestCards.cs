using vantrel.cards.data;
using vantrel.collection;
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

    protected override void dirtyUpdate() => SubscriptionProvider.Fill(
        cards,
        SortUtil.SortCardsByWorth(Archetypes.Find().ArchetypesForIDs(DeckUtil.GetMainDeck(Model!).Keys))
            .Where(static card => !card.GetOne<CardTypeData>().IsMana).Select(static card => card.Composition));
}
