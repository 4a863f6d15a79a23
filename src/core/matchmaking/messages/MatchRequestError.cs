namespace vrk.core.matchmaking.messages;

/// <summary>There will be no such match.</summary>
public sealed class MatchRequestError : NetworkMessageEvent
{
    [JsonName("errorMsg")]
    public LocalizableText? ErrorMessage { get; set; }
}
