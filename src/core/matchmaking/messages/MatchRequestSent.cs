using vrk.core.account;

namespace vrk.core.matchmaking.messages;

/// <summary>The other player has been asked.</summary>
public sealed class MatchRequestSent : NetworkMessageEvent
{
    /// <inheritdoc cref="IRequestToPlayer.Path"/>
    [JsonName("path")]
    public string? Path { get; set; }

    [JsonName("opponentID")]
    public AccountID? OpponentID { get; set; }
}
