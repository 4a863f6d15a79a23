using System.Collections;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.notices;
using vrk.core.decks;

namespace vantrel.decks.commands;

/// <summary>Has the server keep a deck that the player has just made, and tells them if it can't, or has no room for it.</summary>
public sealed class SaveNewDeckCommand(SerializableDeck made) : Command
{
    /// <summary>As the server has it, and one of the player's decks by now; null if that failed.</summary>
    public SerializableDeck? SavedDeck { get; private set; }

    protected override IEnumerator execute()
    {
        var save = new SaveDeckToServer(made);
        yield return save;

        if (save.SavedDeck is not { } saved || !Decks.Find().All.ContainsKey(saved.DeckID))
        {
            var formats = Finder.FindOrThrow<DeckValidationProvider>();
            var full = DeckFlavors.Of(made.Attributes).FirstOrDefault(flavor => !formats.DeckFlavorValidForMaxDeckCount(flavor));
            Toaster.Refuse(full is null ? "decks.saveFailed" : $"deckbuilder.import.decklimit.failed.{full}");
            yield break;
        }

        // Whoever has made a deck needn't be told that it is new.
        Finder.FindOrThrow<LocalDeckListViewState>().SetDeckEverSeen(saved.DeckID, isSeen: true);
        SavedDeck = saved;
    }
}
