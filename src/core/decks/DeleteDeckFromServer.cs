/*
 * Asks the server to delete one deck and waits for a reply that names it. A deletion just ends the
 * wait, while a refusal sets an error status first, so Success is false by the time the wait is
 * over.
 */
using vrk.core.decks.messages;
using vrk.core.errors;

namespace vrk.core.decks;

/// <summary>Deletes one of the player's decks.</summary>
public sealed class DeleteDeckFromServer(DeckID deckID) : RequestCommand, IFailable
{
    public readonly DeckID DeckID = deckID ?? throw new ArgumentNullException(nameof(deckID));

    public ErrorInfo Status { get; private set; }

    public bool Success => Status.Succeeded;

    protected override void addResponseListeners()
    {
        listen<DeckDeleted>(finish);
        listen<DeleteDeckFailed>(refuse);
    }

    protected override void sendRequest() => Session.Write(new DeleteDeck(DeckID));

    protected override void fail(ErrorInfo error) => Status = error;

    /// <summary>
    /// Deletions of other decks arrive here too: they give true and leave the flag as it was, while
    /// the matching ID gives false and ends the wait.
    /// </summary>
    private void finish(DeckDeleted message) => WaitingForResponse &= !message.DeckID.Equals(DeckID);

    private void refuse(DeleteDeckFailed message)
    {
        if (message.DeckID.Equals(DeckID))
        {
            Status = DeckErrorCodes.DECK_DELETE_FAILED;
            WaitingForResponse = false;
        }
    }
}
