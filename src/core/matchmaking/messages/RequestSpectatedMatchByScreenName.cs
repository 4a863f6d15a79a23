using vrk.core.account;

namespace vrk.core.matchmaking.messages;

/// <summary>Asks for a match between two other players, who can both refuse it, to watch it.</summary>
/// <param name="spectatorID">Who asks.</param>
[VrkJsonMessage]
public sealed class RequestSpectatedMatchByScreenName(string player1Name, string player2Name, AccountID spectatorID) : IRequestToPlayer
{
    [JsonName("player1Name")]
    public string Player1Name => player1Name;

    [JsonName("player2Name")]
    public string Player2Name => player2Name;

    [JsonName("spectatorID")]
    public AccountID SpectatorID => spectatorID;

    /// <inheritdoc cref="RequestMatchWithSpecificClient.Path"/>
    public string? Path { get; set; }

    public object GetCancelMessage() => new CancelSpectatedMatch(Path ?? throw new InvalidOperationException("Cannot cancel match request before path is set"));
}
