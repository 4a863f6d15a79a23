namespace vrk.core.matchmaking.messages;

/// <summary>The server looks for a match.</summary>
public sealed class MatchRequestAccepted : NetworkMessageEvent
{
    [JsonName("requestID")]
    public Guid RequestID { get; set; }
}
