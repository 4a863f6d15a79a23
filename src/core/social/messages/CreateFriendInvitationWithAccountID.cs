using vrk.core.account;

namespace vrk.core.social.messages;

/// <summary>Asks somebody to be friends whom the player has met.</summary>
[VrkJsonMessage]
public sealed class CreateFriendInvitationWithAccountID(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountID => accountID;
}
