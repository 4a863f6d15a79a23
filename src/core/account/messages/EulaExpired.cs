namespace vrk.core.account.messages;

/// <summary>The player has to accept a new licence agreement.</summary>
public sealed class EulaExpired : NetworkMessageEvent, ILegalAcknowledgementText
{
    [JsonName("version")]
    public int Version { get; set; } = 1;

    [JsonName("eulaContent")]
    public string EulaContent { get; set; } = "";

    public string Text => EulaContent;
}
