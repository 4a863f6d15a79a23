namespace vrk.core.zarnServer.authentication;

/// <summary>What is to be hashed together with the password.</summary>
public sealed class DigestSalt : NetworkMessageEvent
{
    [JsonName("salt")]
    public string Salt { get; set; } = "";
}
