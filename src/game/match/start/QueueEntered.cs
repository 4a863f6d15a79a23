using vrk.core.matchmaking.messages;

namespace vantrel.match.start;

/// <summary>What the server has said of the queue in which the player waits.</summary>
public sealed class QueueEntered : DataComponent
{
    /// <summary>Null until they wait, and for matches without a queue.</summary>
    public MatchQueueEntered? QueueEnteredMessage { get; set; }
}
