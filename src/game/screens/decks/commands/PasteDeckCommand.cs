using System.Collections;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.text;
using vantrel.notices;
using vantrel.prompts;

namespace vantrel.decks.commands;

/// <summary>Makes a deck of a deck list that the player has copied elsewhere, or tells them why not: it makes no sense, or they have no room.</summary>
public sealed class PasteDeckCommand(string text) : ImportDeckCommand
{
    protected override IEnumerator execute()
    {
        var import = new ImportSharedDeckCommand(new CollectionStacks(new BasicMana()), text);
        yield return import;

        if (import.ImportedDeck is not { } deck)
        {
            Toaster.Refuse("deckbuilder.import.failed");
            yield break;
        }

        var flavor = VantrelDecks.GetFlavors(deck)[0];

        if (!Finder.FindOrThrow<DeckValidationProvider>().DeckFlavorValidForMaxDeckCount(flavor))
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt($"deckbuilder.import.decklimit.failed.{flavor}"));
            yield break;
        }

        ImportedDeck = deck;
    }
}
