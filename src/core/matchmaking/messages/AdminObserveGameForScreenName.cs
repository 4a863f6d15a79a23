namespace vrk.core.matchmaking.messages;

/// <summary>Asks to watch whatever somebody plays, as staff do.</summary>
[VrkJsonMessage]
public sealed class AdminObserveGameForScreenName(string playerName) : IZarnRequest
{
    [JsonName("accountNameToObserve")]
    public string PlayerName => playerName;
}
