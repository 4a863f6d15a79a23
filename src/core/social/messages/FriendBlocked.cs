using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>The player hears nothing more of somebody.</summary>
public sealed class FriendBlocked : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }
}
