namespace vrk.core.account.messages;

/// <summary>The player has to accept a new privacy policy.</summary>
public sealed class PrivacyPolicyExpired : NetworkMessageEvent, ILegalAcknowledgementText
{
    [JsonName("version")]
    public int Version { get; set; }

    [JsonName("privacyPolicyContent")]
    public string Content { get; set; } = "";

    public string Text => Content;
}
