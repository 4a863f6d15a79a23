namespace vrk.core.zarnServer.messages;

/// <summary>Tells the server of an error in the client.</summary>
[VrkJsonMessage]
public sealed class LogClientError(string name, string reason, IReadOnlyDictionary<string, string>? debugInfo = null, bool isUserData = false)
{
    /// <summary>What kind of error it is.</summary>
    [JsonName("name")]
    public string Name => name;

    [JsonName("reason")]
    public string Reason => reason;

    [JsonName("userData")]
    public bool UserData => isUserData;

    [JsonName("debugInfo")]
    public IReadOnlyDictionary<string, string> DebugInfo { get; } = new Dictionary<string, string>(debugInfo ?? new Dictionary<string, string>());

    /// <summary>Comes back with the server's receipt.</summary>
    [JsonName("logID")]
    public Guid LogID { get; } = Guid.NewGuid();
}
