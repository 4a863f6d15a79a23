namespace vrk.core.social.messages;

/// <summary>Tells how the player is.</summary>
[VrkJsonMessage]
public sealed class SetCurrentPresence(string status)
{
    [JsonName("status")]
    public string Status => status;
}
