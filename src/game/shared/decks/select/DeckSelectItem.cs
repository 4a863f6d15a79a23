using vrk.core.decks;
using vrk.core.util;

namespace vantrel.decks.select;

/// <summary>Tells the list around it when the player presses its deck.</summary>
public sealed class DeckSelectItem : Subscriber<DeckComponent>
{
    private DeckSelectView deckSelectView = null!;

    public void SelectExistingDeck() => deckSelectView.HandleDeckButton(Model!);

    protected override void start() => deckSelectView = Object.GetComponentInParents<DeckSelectView>()!;
}
