namespace vrk.core.matchmaking;

/// <summary>The other player can't be asked.</summary>
public sealed class MatchRequestWithSpecificClientFailed : NetworkMessageEvent
{
    [JsonName("failureType")]
    public LocalizableText? FailureType { get; set; }
}
