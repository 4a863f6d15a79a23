using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>A friend, or the player themselves, is in another way than before.</summary>
public sealed class FriendPresence : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("presence")]
    public string? Presence { get; set; }
}
