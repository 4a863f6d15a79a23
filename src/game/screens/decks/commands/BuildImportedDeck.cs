using System.Collections;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.text;
using vantrel.prompts;
using vrk.core.decks;

namespace vantrel.decks.commands;

/// <summary>Opens a deck from elsewhere as a new one, which the player can change, and has to save.</summary>
/// <param name="import">Makes the deck.</param>
/// <param name="format">For which they look at decks; null if it follows from the deck itself.</param>
public sealed class BuildImportedDeck(ImportDeckCommand import, DeckFormatID? format = null) : Command
{
    /// <param name="text">A deck list.</param>
    public BuildImportedDeck(string text, DeckFormatID? format = null)
        : this(new ImportSharedDeckCommand(new CollectionStacks(new BasicMana()), text), format)
    {
    }

    protected override IEnumerator execute()
    {
        yield return import;

        if (import.ImportedDeck is not { } deck)
        {
            import.TellFailure();
            yield break;
        }

        var flavor = DeckFlavors.Of(deck)[0];

        if (Finder.FindOrThrow<DeckValidationProvider>().DeckFlavorValidForMaxDeckCount(flavor))
        {
            CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, deck, format: format), hasUnsavedChanges: true));
        }
        else
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt($"deckbuilder.import.decklimit.failed.{flavor}"));
        }
    }
}
