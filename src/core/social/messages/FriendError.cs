namespace vrk.core.social.messages;

/// <summary>What the player wanted of somebody can't be done.</summary>
public sealed class FriendError : NetworkMessageEvent
{
    [JsonName("msg")]
    public LocalizableText? Message { get; set; }

    public override string ToString() => $"[{nameof(FriendError)} | Message: {Message}]";
}
