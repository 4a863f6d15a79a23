using vantrel.deckEditor;
using vantrel.decks.commands;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.text;
using vrk.core.decks;
using vrk.core.device;

namespace vantrel.decks.select;

/// <summary>Lets controls make a deck: a new one, or one from elsewhere.</summary>
public sealed class ImportDeckButton : Subscriber<DeckFormatData>
{
    [Authored]
    private ImportType currentImportType;

    /// <summary>Where decks come from.</summary>
    public enum ImportType
    {
        /// <summary>The deck list that the player has copied.</summary>
        Clipboard = 0,

        /// <summary>What they had in their last draft.</summary>
        Draft = 1,
        Forge = 2,
    }

    public void ButtonClicked() => CommandUtil.Execute(currentImportType switch
    {
        ImportType.Draft => ofRun(ImportSealedDeckCommand.DraftTag, "deckbuilder.import.draft.defaultname"),
        ImportType.Forge => ofRun(ImportSealedDeckCommand.ForgeTag, "deckbuilder.import.forge.defaultname"),
        _ => new BuildImportedDeck(Clipboard.GetText(), Model!.OwnFormatID),
    });

    public void CreateDeck() => CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(Model!, deck: null)));

    private BuildImportedDeck ofRun(string tag, string name) => new(new ImportSealedDeckCommand(Decks.Find(), tag, L.LT(name)), Model!.OwnFormatID);
}
