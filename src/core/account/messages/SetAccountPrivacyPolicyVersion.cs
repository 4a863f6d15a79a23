namespace vrk.core.account.messages;

/// <summary>The player accepts the privacy policy.</summary>
[VrkJsonMessage]
public sealed class SetAccountPrivacyPolicyVersion(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountId => accountID;
}
