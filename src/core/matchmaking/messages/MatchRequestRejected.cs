namespace vrk.core.matchmaking.messages;

/// <summary>The other player doesn't want to play.</summary>
public sealed class MatchRequestRejected : NetworkMessageEvent
{
    /// <inheritdoc cref="IRequestToPlayer.Path"/>
    [JsonName("path")]
    public string? Path { get; set; }

    [JsonName("failureType")]
    public MatchRequestFailureType FailureType { get; set; }
}
