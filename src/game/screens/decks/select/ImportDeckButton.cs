namespace vantrel.decks.select;

/// <summary>Lets a control bring a deck from elsewhere into the list of the screen.</summary>
public sealed class ImportDeckButton : Component
{
    private DeckSelectView deckSelectView = null!;

    /// <summary>Takes the deck list that the player has copied.</summary>
    public void ButtonClicked() => deckSelectView.ImportDeckFromClipboard();

    protected override void OnCreated() => deckSelectView = Object.GetComponentInParents<DeckSelectView>()!;
}
