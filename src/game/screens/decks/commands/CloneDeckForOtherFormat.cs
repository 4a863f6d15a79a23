using System.Collections;
using vantrel.cards;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.prompts;
using vrk.core.decks;

namespace vantrel.decks.commands;

/// <summary>Saves a copy of a deck for the other constructed format, without the cards that are forbidden there.</summary>
public sealed class CloneDeckForOtherFormat(DeckComponent deck, ISet<string> allDeckNames) : Command
{
    /// <summary>Null if that failed, which the player knows by then.</summary>
    public SerializableDeck? ClonedDeck { get; private set; }

    protected override IEnumerator execute()
    {
        var flavor = ConvertDeckFormatCommand.OtherThan(DeckFlavors.Of(deck).FirstOrDefault());
        var request = new RequestClonedDeckForFormat(
            deck, new DeckFormatData(flavor, GameModes.None, deckFormatID: null, allowFormatChange: true).DeckFormatID!);
        yield return request;

        if (request.ServerFormattedDeck is not { } allowed)
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(
                request.Status.Code == RequestClonedDeckForFormat.CloneErrorCode
                    ? request.Status.Exception!.Message
                    : "deckbuilder.clonedeckformat.error.generic"));
            yield break;
        }

        allowed.DeckID = SerializableDeck.EMPTY_DECKID;
        var copy = new CloneDeckCommand(new DeckInProgress(VantrelDecks.Create(allowed)), allDeckNames);
        yield return copy;
        ClonedDeck = copy.ClonedDeck;
    }
}
