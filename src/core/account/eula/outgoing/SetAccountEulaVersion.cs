using vrk.core.data.JSON;

namespace vrk.core.account.eula.outgoing;

/// <summary>The player accepts the licence agreement.</summary>
[VrkJsonMessage]
public sealed class SetAccountEulaVersion(AccountID accountID)
{
    [JsonName("accountID")]
    public AccountID AccountId => accountID;
}
