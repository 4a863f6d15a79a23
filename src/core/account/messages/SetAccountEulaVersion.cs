namespace vrk.core.account.messages;

/// <summary>The player accepts the licence agreement.</summary>
[VrkJsonMessage]
public sealed class SetAccountEulaVersion(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountId => accountID;
}
