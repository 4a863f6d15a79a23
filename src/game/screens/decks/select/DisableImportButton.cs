namespace vantrel.decks.select;

/// <summary>Takes the button on its object away from players who have no such deck.</summary>
public sealed class DisableImportButton : Component
{
    [Authored]
    private ImportDeckButton.ImportType currentImportType;

    protected override void OnStarted()
    {
        var deckSelectView = Object.GetComponentInParents<DeckSelectView>()!;
        Object.SetActive(currentImportType switch
        {
            ImportDeckButton.ImportType.Draft => deckSelectView.CanImportDraftDeck,
            ImportDeckButton.ImportType.Forge => deckSelectView.CanImportForgeDeck,
            _ => true,
        });
    }
}
