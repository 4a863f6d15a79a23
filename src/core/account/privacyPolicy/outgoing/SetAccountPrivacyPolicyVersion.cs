using vrk.core.data.JSON;

namespace vrk.core.account.privacyPolicy.outgoing;

/// <summary>The player accepts the privacy policy.</summary>
[VrkJsonMessage]
public sealed class SetAccountPrivacyPolicyVersion(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountId => accountID;
}
