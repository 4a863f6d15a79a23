using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>Ends a friendship.</summary>
[VrkJsonMessage]
public sealed class RemoveFriend(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountID => accountID;
}
