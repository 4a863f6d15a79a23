using vrk.core.attributes;

namespace vrk.core.account.messages;

/// <summary>The player's account has lost an attribute.</summary>
public sealed class AccountPropertyRemoved : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("attribute")]
    public BaseAttribute? Attribute { get; set; }
}
