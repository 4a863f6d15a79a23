using vrk.core.chat;

namespace vrk.core.social.messages;

/// <summary>Somebody wants to be friends. It comes in a notification.</summary>
public sealed class FriendInvitation : NetworkMessageEvent
{
    [JsonName("friend")]
    public ChatUserInfo Friend { get; set; } = new();
}
