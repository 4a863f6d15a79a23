using vrk.core.data.JSON;

namespace vrk.core.account.privacyPolicy.incoming;

/// <summary>The server knows that the player has accepted the privacy policy.</summary>
public sealed class PrivacyPolicySetForAccount : NetworkMessageEvent
{
    [JsonName("accountID")]
    public string? AccountID { get; set; }
}
