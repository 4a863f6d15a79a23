/*
 * Makes a queue request of a serialized deck, the queue's name as text and optional client
 * options. The game mode is no argument of that request; it is added to the context of the match
 * instead.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.matchmaking;
using vrk.core.decks;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.start;

/// <summary>Asks for a match against whoever waits in the same queue.</summary>
public sealed class RequestMatch(
    SerializableDeck selectedDeck, QueueName queue, GameModes gameMode, IReadOnlyDictionary<string, string>? clientOptions = null) : MatchRequest
{
    protected override IRequest GetRequest() => new RequestQueueMatch(selectedDeck, queue.ToString(), clientOptions);

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = gameMode });
}
