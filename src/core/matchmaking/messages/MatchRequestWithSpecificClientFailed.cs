namespace vrk.core.matchmaking.messages;

/// <summary>The other player can't be asked.</summary>
public sealed class MatchRequestWithSpecificClientFailed : NetworkMessageEvent
{
    [JsonName("failureType")]
    public LocalizableText? FailureType { get; set; }
}
