namespace vrk.core.zarnServer.authentication;

/// <summary>Proves that the player knows the password.</summary>
[VrkJsonMessage]
public sealed class AuthenticateDigest(string username, string digest)
{
    [JsonName("username")]
    public string Username => username;

    [JsonName("digest")]
    public string Digest => digest;
}
