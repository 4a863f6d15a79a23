namespace vrk.core.account.messages;

/// <summary>The player has accepted the present licence agreement already.</summary>
public sealed class EulaSuccessful : NetworkMessageEvent
{
    [JsonName("version")]
    public int Version { get; set; } = 1;
}
