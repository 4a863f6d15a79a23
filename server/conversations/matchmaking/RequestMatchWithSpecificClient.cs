using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.friends;
using vantrel.server.matches.decisions;
using vantrel.server.matches.live;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player wants to play against a friend.</summary>
internal sealed class RequestMatchWithSpecificClient : Request
{
    public required Guid OpponentID { get; init; }

    public required SerializableDeck Deck { get; init; }

    /// <summary>Nobody hears of them: some let a stranger pass as more than they are.</summary>
    public Dictionary<string, string>? MatchOptions { get; init; }

    protected override void Answer(Session session, Account account)
    {
        if (EntrantWith(Deck, session) is not { } challenger)
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidDeck"));
        }
        else if (session.Server.Accounts.Find(OpponentID) is not { } opponent || !session.Server.Friends.Are(account, opponent))
        {
            session.Send(new MatchRequestWithSpecificClientFailed("RequestMatchWithSpecificClientError.NotAFriend"));
        }
        else if (session.Server.Challenges.TakeFrom(opponent, account) is { } theirs)
        {
            // They have asked each other at once.
            if (session.Server.Matches.Begin(theirs.Challenger, challenger, new Purpose("FriendChallenge"), Game.Casual) is not null)
            {
                session.Send(new MatchRequestWithSpecificClientFailed("RequestMatchWithSpecificClientError.OpponentAlreadyInGame"));
                theirs.Challenger.Session.Send(new MatchRequestRejected($"{theirs.Path}", "Unavailable"));
            }
        }
        else if ((session.Server.Companions.Find(OpponentID) is { } companion
            ? session.Server.Companions.Challenges.Accept(companion, challenger)
            : session.Server.Challenges.Ask(challenger, opponent)) is { } reason)
        {
            session.Send(new MatchRequestWithSpecificClientFailed(reason));
        }
    }

    /// <summary>The player with a deck, or none if they can't play with it.</summary>
    public static Entrant? EntrantWith(SerializableDeck deck, Session session) =>
        Entrant.With(deck, session) is { } entrant
            && DeckRules.Check(deck, DeckFormat.Constructed, entrant.Account, session.Server.Cards).Valid ? entrant : null;
}

internal sealed record MatchRequestWithSpecificClientFailed(LocalizableText FailureType);
