namespace vrk.core.matchmaking.messages;

/// <summary>The player can't look on at that match.</summary>
public sealed class ObserveGameError : NetworkMessageEvent
{
    [JsonName("error")]
    public LocalizableText? Error { get; set; }
}
