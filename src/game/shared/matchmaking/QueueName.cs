namespace vantrel.matchmaking;

/// <summary>Where players wait for an opponent. The server knows the queues by these names.</summary>
public enum QueueName
{
    VantrelSinglePlayer = 0,
    VantrelOneVsOne = 1,
    VantrelOneVsOneCasual = 2,
    VantrelOneVsOneDemo = 3,
    VantrelOneVsOneExpedition = 4,
}
