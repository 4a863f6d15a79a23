namespace vrk.core.matchmaking.messages;

/// <summary>Both players have been asked.</summary>
public sealed class SpectatedMatchRequestSent : NetworkMessageEvent
{
    /// <inheritdoc cref="IRequestToPlayer.Path"/>
    [JsonName("path")]
    public string? Path { get; set; }
}
