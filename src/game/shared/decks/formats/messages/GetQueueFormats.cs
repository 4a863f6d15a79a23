using vantrel.matchmaking;

namespace vantrel.decks.formats.messages;

/// <summary>Asks a server that doesn't know ways to play yet which format each queue has.</summary>
[VrkJsonMessage]
public sealed class GetQueueFormats
{
    [JsonName("Queues")]
    public string[] Queues { get; } = [.. EnumUtil.Names<QueueName>()];
}
