namespace vrk.core.account.messages;

/// <summary>The player's account has lost the attribute with this key.</summary>
public sealed class AccountPropertyRemoved2 : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("attribute")]
    public int Attribute { get; set; }
}
