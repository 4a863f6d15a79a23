using vrk.core.account;

namespace vrk.core.matchmaking.messages;

/// <summary>Another player asks for a match against this one.</summary>
public sealed class MatchRequested : NetworkMessageEvent
{
    /// <inheritdoc cref="IRequestToPlayer.Path"/>
    [JsonName("path")]
    public string? Path { get; set; }

    [JsonName("opponentID")]
    public AccountID? OpponentID { get; set; }

    [JsonName("matchOptions")]
    public Dictionary<string, string> Options { get; set; } = [];
}
