/*
 * Enters a player with a deck into a challenge that they were sent. If the opponent is a
 * companion, only the companions' challenges are tried. Otherwise invitations come first, and
 * ordinary challenges only if no invitation was accepted.
 */
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.friends;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player wants to play against the friend who has asked them.</summary>
internal sealed class AcceptMatchWithSpecificClient : Request
{
    public required string Path { get; init; }

    public required Guid OpponentID { get; init; }

    public required SerializableDeck Deck { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var server = session.Server;
        var entrant = RequestMatchWithSpecificClient.EntrantWith(Deck, session);

        // No entrant means that the deck can't be used, so the challenge is over as well.
        if (entrant is null)
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidDeck"));
            // Path isn't matched to one kind of challenge here, so all three are told to end it.
            server.Challenges.End(Path, account, "Unavailable");
            server.Invitations.End(Path, account, "Unavailable");
            server.Companions.Challenges.End(account, Path);
        }
        else if (!(server.Companions.Find(OpponentID) is { } companion
            ? server.Companions.Challenges.TryBegin(companion, entrant, Path)
            : server.Invitations.Accept(Path, entrant) || server.Challenges.TryBegin(Path, entrant)))
        {
            // The deck was usable, but nothing under this path could begin.
            session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidAccount"));
        }
    }
}
