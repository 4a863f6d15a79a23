namespace vrk.core.match.messages;

/// <summary>The player doesn't want to look on any more.</summary>
[VrkJsonMessage]
public sealed class StopObserving(GameID gameID)
{
    [JsonName("gameID")]
    public GameID GameID => gameID;
}
