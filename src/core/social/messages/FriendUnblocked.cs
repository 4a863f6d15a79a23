using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>The player can hear of somebody again.</summary>
public sealed class FriendUnblocked : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }
}
