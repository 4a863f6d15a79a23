/*
 * Puts a player and their deck into one of a fixed set of queues. Four steps run in order, and the
 * first that fails sends its own message and ends the chain: the queue's name, making an entrant
 * of the deck, the rules of that queue's format, and joining. When all succeed, nothing is sent
 * from here.
 */
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.matches.live;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player wants to play with a deck, against whoever waits in the same queue.</summary>
internal sealed class RequestQueueMatch : Request
{
    private static readonly string[] queues =
        ["VantrelSinglePlayer", "VantrelOneVsOne", "VantrelOneVsOneCasual", "VantrelOneVsOneDemo", "VantrelOneVsOneExpedition"];

    public required SerializableDeck Deck { get; init; }

    public required string QueueName { get; init; }

    public Dictionary<string, string> ClientOptions { get; init; } = [];

    protected override void Answer(Session session, Account account)
    {
        // Comes first, so that DeckFormat.Of below gets no name from outside the list. Case
        // matters.
        if (!queues.Contains(QueueName))
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.LockedQueue"));
        }
        else if (Entrant.With(Deck, session) is not { } entrant)
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.InvalidDeck"));
        }
        else if (DeckRules.Check(Deck, DeckFormat.Of(QueueName), account, session.Server.Cards) is { Valid: false } result)
        {
            session.Send(new DeckNotValidForQueue(Deck.DeckID, result));
        }
        else if (session.Server.Matches.Join(entrant, QueueName, ClientOptions.GetValueOrDefault("practice") == "true") is { } reason)
        {
            // Only the exact text "true" asks for practice. Without the key GetValueOrDefault
            // gives null, which counts as no.
            session.Send(new MatchQueueJoinFailed(reason));
        }
    }
}

internal sealed record MatchQueueEntered(int EstimatedWaitTime);

internal sealed record MatchQueueJoinFailed(LocalizableText FailureType);

internal sealed record DeckNotValidForQueue(Guid DeckID, DeckValidationResult Reason);
