using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>The player wants to hear nothing more of somebody.</summary>
[VrkJsonMessage]
public sealed class BlockFriend(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountID => accountID;
}
