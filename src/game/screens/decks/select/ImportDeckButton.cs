namespace vantrel.decks.select;

/// <summary>Lets controls make a deck: a new one, or one from elsewhere.</summary>
public sealed class ImportDeckButton : Component
{
    private DeckSelectView deckSelectView = null!;

    /// <summary>Takes the deck list that the player has copied.</summary>
    public void ButtonClicked() => deckSelectView.ImportDeckFromClipboard();

    public void CreateDeck() => deckSelectView.CreateDeck();

    protected override void OnCreated() => deckSelectView = Object.GetComponentInParents<DeckSelectView>()!;
}
