namespace vrk.core.settings.cloudPrefs;

/// <summary>Replaces the text that the game server keeps for the client.</summary>
[VrkJsonMessage]
public sealed class SetClientStorage(string data)
{
    [JsonName("data")]
    public string Data => data;
}
