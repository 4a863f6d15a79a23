using System.Collections;
using vantrel.decks.commands.messages;
using vantrel.prompts;
using vrk.core.decks;
using vrk.core.errors;
using vrk.core.zarnServer;

namespace vantrel.decks.commands;

/// <summary>Has the server copy a deck without the cards that a format forbids. Nobody has saved the copy yet.</summary>
public sealed class RequestClonedDeckForFormat(DeckComponent deck, DeckFormatID deckFormatID) : Command, IFailable
{
    /// <summary>The server has given a reason, which is the exception's message.</summary>
    public const int CloneErrorCode = 421;

    /// <summary>Null after a failure.</summary>
    public SerializableDeck? ServerFormattedDeck { get; private set; }

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        var request = new WriteToSessionAndAwaitResponse<DeckForFormat, CloneDeckForFormatError>(
            SessionProvider.Find(), new CloneDeckForFormat { Deck = deck.ToSerializableDeck(), DeckFormatID = deckFormatID });
        yield return new ShowSpinnerWhile<IEnumerator>(request, VantrelModalScope.Session);

        ServerFormattedDeck = request.SuccessResponse?.Deck;
        Status = request.FailureResponse is { } refusal
            ? new ErrorInfo { Code = CloneErrorCode, Exception = new InvalidOperationException(refusal.Reason.DisplayText) }
            : ServerFormattedDeck is null ? CoreErrors.GENERIC_DISCONNECTED
            : ErrorInfo.NONE;
    }
}
