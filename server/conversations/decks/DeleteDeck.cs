/*
 * Removes a deck from the account, unless an unfinished gauntlet run is played with it, and
 * confirms with its identifier.
 */
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.runs;
using vantrel.server.runs.gauntlet;
using vantrel.server.sessions;

namespace vantrel.server.conversations.decks;

internal sealed class DeleteDeck : Request
{
    public required Guid DeckID { get; init; }

    /// <summary>
    /// Drops the reason, so clients learn just which deck wasn't deleted.
    /// </summary>
    public override object Refuse(string reason) => new DeleteDeckFailed(DeckID);

    protected override void Answer(Session session, Account account)
    {
        // Whoever plays on with it would have nothing to play with.
        if (session.Server.Runs.Of(account, Gauntlet.Mode) is { IsOver: false, DeckID: var played } && played == DeckID)
        {
            throw new RefusedException("deck");
        }

        // Change passes on the number that RemoveAll returns; 0 means that the account has no such
        // deck, as when it is deleted twice.
        if (PlayerDecks.Change(account, session.Server.Cards, decks => decks.RemoveAll(deck => deck.DeckID == DeckID)) == 0)
        {
            throw new RefusedException("deck");
        }

        session.Send(new DeckDeleted(DeckID));
    }
}

internal sealed record DeckDeleted(Guid DeckID);

internal sealed record DeleteDeckFailed(Guid DeckID);
