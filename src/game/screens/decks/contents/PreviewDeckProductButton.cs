using vantrel.decks.model;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.decks.contents;

/// <summary>Has the player look through the cards of the deck around it, or of the deck that a product contains.</summary>
public sealed class PreviewDeckProductButton : Subscriber
{
    public void PreviewDeckProduct()
    {
        if ((Data?.TryGetOne<DeckComponent>() ?? deckOf(Data)) is { } deck)
        {
            CommandUtil.Execute(new ShowDeckPreview(deck));
        }
    }

    private static DeckComponent? deckOf(DataComposition? product) =>
        product?.Has<DeckProductData>() == true ? VantrelDecks.CreateFromProduct(product.GetOne<ArchetypeComponent>()) : null;
}
