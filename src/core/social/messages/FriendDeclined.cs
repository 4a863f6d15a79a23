using vrk.core.chat;

namespace vrk.core.social.messages;

/// <summary>Somebody doesn't want to be friends.</summary>
public sealed class FriendDeclined : NetworkMessageEvent
{
    [JsonName("friend")]
    public ChatUserInfo Friend { get; set; } = new();
}
