namespace vrk.core.account.messages;

/// <summary>The server knows that the player has accepted the privacy policy.</summary>
public sealed class PrivacyPolicySetForAccount : NetworkMessageEvent
{
    [JsonName("accountID")]
    public string? AccountID { get; set; }
}
