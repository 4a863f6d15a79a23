using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>Says yes to somebody who wants to be friends.</summary>
[VrkJsonMessage]
public sealed class AcceptFriendInvitation(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountID => accountID;
}
