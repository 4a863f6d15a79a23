namespace vrk.core.social.messages;

/// <summary>Somebody has become a friend, was invited, or is blocked now.</summary>
public sealed class FriendAdded : NetworkMessageEvent
{
    [JsonName("friend")]
    public FriendRosterEntry Friend { get; set; } = new();
}
