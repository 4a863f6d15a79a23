namespace vrk.core.matchmaking.messages;

/// <summary>The request to another player was taken back.</summary>
public sealed class MatchRequestCancelled : NetworkMessageEvent
{
    /// <inheritdoc cref="IRequestToPlayer.Path"/>
    [JsonName("path")]
    public string? Path { get; set; }
}
