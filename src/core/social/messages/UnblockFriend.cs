using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>The player may hear of somebody again.</summary>
[VrkJsonMessage]
public sealed class UnblockFriend(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountID => accountID;
}
