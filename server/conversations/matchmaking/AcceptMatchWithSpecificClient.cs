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

        if (entrant is null)
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidDeck"));
            server.Challenges.End(Path, account, "Unavailable");
            server.Invitations.End(Path, account, "Unavailable");
            server.Companions.Challenges.Forget(account, Path);
        }
        else if (server.Companions.Find(OpponentID) is { } companion)
        {
            if (!server.Companions.Challenges.Take(account, companion, Path) || server.Companions.Challenges.BeginMatch(companion, entrant) is not null)
            {
                session.Send(new MatchRequestCancelled(Path));
            }
        }
        else if (server.Invitations.Accept(Path, entrant))
        {
            // They wait until the other one has agreed.
        }
        else if (server.Challenges.Take(Path, account) is not { } challenge)
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidAccount"));
        }
        else if (!server.Challenges.TryBegin(challenge, entrant))
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidAccount"));
        }
    }
}
