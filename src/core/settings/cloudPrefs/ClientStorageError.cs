namespace vrk.core.settings.cloudPrefs;

/// <summary>The game server could not give or take the client's text.</summary>
public sealed class ClientStorageError : NetworkMessageEvent
{
    [JsonName("error")]
    public string Error { get; set; } = "";
}
