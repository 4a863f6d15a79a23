/*
 * Asks for a place in a queue; cancelling needs no path, so it can be taken back even before
 * MatchQueueEntered arrives.
 */
using vrk.core.decks;

namespace vrk.core.matchmaking.messages;

/// <summary>Asks for a match against whoever waits in the same queue.</summary>
[VrkJsonMessage]
public sealed class RequestQueueMatch(SerializableDeck deck, string queueName, IReadOnlyDictionary<string, string>? clientOptions = null)
    : ICancellableZarnRequest
{
    [JsonName("deck")]
    public SerializableDeck Deck => deck;

    [JsonName("queueName")]
    public string QueueName => queueName;

    /// <summary>
    /// A copy, so later changes to the caller's dictionary don't reach it; null becomes empty.
    /// </summary>
    [JsonName("clientOptions")]
    public Dictionary<string, string> ClientOptions { get; } = new(clientOptions ?? new Dictionary<string, string>());

    public object GetCancelMessage() => new CancelMatchRequest();
}
