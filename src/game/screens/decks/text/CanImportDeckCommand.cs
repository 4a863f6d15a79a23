/*
 * Reads the flavour from a deck list and asks the validation formats whether another deck of it
 * fits. CanImportDeck stays false until the command has got that far.
 */
using System.Collections;
using vantrel.decks.formats;
using vrk.core.decks;

namespace vantrel.decks.text;

/// <summary>Finds out whether the player has room for the deck of a deck list.</summary>
public sealed class CanImportDeckCommand(string deckToImport) : Command
{
    public bool CanImportDeck { get; private set; }

    protected override IEnumerator execute()
    {
        var (decks, formats) = (Decks.Find(), Finder.FindOrThrow<DeckValidationProvider>());

        while (!decks.Initialized || !formats.Initialized)
        {
            yield return null;
        }

        // A first line "FORMAT:Expedition" gives "Expedition"; an empty list, or one that begins
        // with a card, counts as the default flavour.
        var flavor = DeckListFormat.Read(deckToImport).Lines is [var first, ..] && DeckListFormat.TryReadFormat(first, out var named)
            ? named
            : DeckFormatData.DefaultDeckFlavor;
        CanImportDeck = formats.DeckFlavorValidForMaxDeckCount(flavor);
    }
}
