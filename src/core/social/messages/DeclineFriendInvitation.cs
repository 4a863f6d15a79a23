using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>Says no to somebody who wants to be friends.</summary>
[VrkJsonMessage]
public sealed class DeclineFriendInvitation(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountID => accountID;
}
