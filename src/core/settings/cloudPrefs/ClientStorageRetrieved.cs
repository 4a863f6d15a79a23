namespace vrk.core.settings.cloudPrefs;

/// <summary>The text that the game server keeps for the client.</summary>
public sealed class ClientStorageRetrieved : NetworkMessageEvent
{
    [JsonName("data")]
    public string Data { get; set; } = "";
}
