/*
 * Sends the account's own decks, followed by those from LastDecks, as one list. PlayerDecks.Of
 * stores the starting decks if none are noted yet, so this request can write to the account.
 */
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.runs;
using vantrel.server.sessions;

namespace vantrel.server.conversations.decks;

/// <summary>Asks for the player's decks.</summary>
internal sealed class GetDeckList : Request
{
    public override object Refuse(string reason) => new DeckRetrievalFailed();

    protected override void Answer(Session session, Account account) =>
        session.Send(new OnlineDecksFound([.. PlayerDecks.Of(account, session.Server.Cards), .. LastDecks.Of(account)]));
}

internal sealed record OnlineDecksFound(SerializableDeck[] Decks);

internal sealed record DeckRetrievalFailed;
