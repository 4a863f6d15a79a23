using vantrel.decks.text;
using vrk.core.decks;

namespace vantrel.decks.select;

/// <summary>Takes the button on its object away from players who have no such deck.</summary>
public sealed class DisableImportButton : Component
{
    [Authored]
    private ImportDeckButton.ImportType currentImportType;

    protected override void OnStarted() => Object.SetActive(currentImportType switch
    {
        ImportDeckButton.ImportType.Draft => isThere(ImportSealedDeckCommand.DraftTag),
        ImportDeckButton.ImportType.Forge => isThere(ImportSealedDeckCommand.ForgeTag),
        _ => true,
    });

    private static bool isThere(string tag) => ImportSealedDeckCommand.Find(Decks.Find(), tag) is not null;
}
