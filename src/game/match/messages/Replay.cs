using vrk.core.match;

namespace vantrel.match.messages;

/// <summary>The player wants to see once more what has happened.</summary>
/// <param name="gameID">The game.</param>
/// <param name="queueName">Since when.</param>
[VrkJsonMessage]
public sealed class Replay(GameID gameID, string queueName)
{
    /// <summary>All since the player's last answer.</summary>
    public const string SinceLastAnswer = "MyLastInput";

    [JsonName("gameID")]
    public GameID GameID => gameID;

    [JsonName("queueName")]
    public string QueueName => queueName;
}
