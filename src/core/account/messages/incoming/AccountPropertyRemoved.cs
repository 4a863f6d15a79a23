/*
 * Carries an account's ID and the attribute it lost, read from JSON; either stays null if the
 * message omits it.
 */
using vrk.core.attributes;
using vrk.core.data.JSON;

namespace vrk.core.account.messages.incoming;

/// <summary>The player's account has lost an attribute.</summary>
public sealed class AccountPropertyRemoved : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("attribute")]
    public BaseAttribute? Attribute { get; set; }
}
