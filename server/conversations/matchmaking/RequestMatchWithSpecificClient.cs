using vantrel.server.accounts;
using vantrel.server.conversations.observing;
using vantrel.server.decks;
using vantrel.server.friends;
using vantrel.server.matches.live;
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

    public override object Refuse(string reason) => new MatchRequestError(reason);

    protected override void Answer(Session session, Account account)
    {
        var server = session.Server;

        if (server.Features.IsClosed("Social"))
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.LockedQueue"));
            return;
        }

        if (EntrantWith(Deck, session) is not { } challenger)
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidDeck"));
            return;
        }

        // Whoever has asked them in this very moment would wait for an answer from somebody who plays by then.
        server.Invitations.EndAllOf(account);

        var reason = server.Accounts.Find(OpponentID) is not { } opponent ? Challenges.NotAFriend
            : server.Companions.Find(OpponentID) is not { } companion ? server.Challenges.Ask(challenger, opponent)
            : server.Friends.Are(account, opponent) ? server.Challenges.Ask(challenger, companion)
            : Challenges.NotAFriend;

        if (reason is not null)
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
