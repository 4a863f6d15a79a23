using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>Somebody is no friend any more, or is blocked no longer.</summary>
public sealed class FriendRemoved : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }
}
