namespace vrk.core.account.messages;

/// <summary>The player has accepted the present privacy policy already.</summary>
public sealed class PrivacyPolicySuccessful : NetworkMessageEvent
{
    [JsonName("version")]
    public int Version { get; set; }
}
