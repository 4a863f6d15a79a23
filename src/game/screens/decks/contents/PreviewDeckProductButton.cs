using vantrel.decks.model;
using vantrel.prompts;
using vrk.core.decks;

namespace vantrel.decks.contents;

/// <summary>Has the player look through the cards of the deck around it, or of the deck that a product contains.</summary>
public sealed class PreviewDeckProductButton : Subscriber
{
    public void PreviewDeckProduct()
    {
        if ((Data?.Has<DeckComponent>() == true ? Data : deckOf(Data)) is { } deck)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new DeckContentsPrompt(deck)));
        }
    }

    private static DataComposition? deckOf(DataComposition? product) =>
        product?.Has<store.DeckProductData>() == true
            ? VantrelDecks.CreateFromProduct(product.GetOne<vrk.core.archetypes.ArchetypeComponent>())?.Composition
            : null;
}
