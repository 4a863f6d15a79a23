using vrk.core.match;

namespace vrk.core.matchmaking.messages;

/// <summary>The player is still there.</summary>
/// <param name="question">What it answers.</param>
[VrkJsonMessage]
public sealed class ReadyForMatchConfirmation(ConfirmReadyForMatch question)
{
    [JsonName("queueName")]
    public string? QueueName => question.QueueName;

    [JsonName("gameID")]
    public GameID? GameID => question.GameID;

    [JsonName("path")]
    public string? Path => question.Path;
}
