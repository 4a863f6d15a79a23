namespace vantrel.decks.select;

/// <summary>Lets controls make a deck: a new one, or one from elsewhere.</summary>
public sealed class ImportDeckButton : Component
{
    [Authored]
    private ImportType currentImportType;

    private DeckSelectView deckSelectView = null!;

    /// <summary>Where decks come from.</summary>
    public enum ImportType
    {
        /// <summary>The deck list that the player has copied.</summary>
        Clipboard = 0,

        /// <summary>What they had in their last draft.</summary>
        Draft = 1,
        Forge = 2,
    }

    public void ButtonClicked()
    {
        switch (currentImportType)
        {
            case ImportType.Draft:
                deckSelectView.ImportDraftDeck();
                break;
            case ImportType.Forge:
                deckSelectView.ImportForgeDeck();
                break;
            default:
                deckSelectView.ImportDeckFromClipboard();
                break;
        }
    }

    public void CreateDeck() => deckSelectView.CreateDeck();

    protected override void OnCreated() => deckSelectView = Object.GetComponentInParents<DeckSelectView>()!;
}
