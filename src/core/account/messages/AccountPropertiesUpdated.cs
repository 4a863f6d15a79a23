using vrk.core.attributes;

namespace vrk.core.account.messages;

/// <summary>Attributes of the player's account have these values now.</summary>
public sealed class AccountPropertiesUpdated : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("attributes")]
    public ReadOnlyAttributes Attributes { get; set; } = new();
}
