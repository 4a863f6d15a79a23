namespace vrk.core.zarnServer.authentication;

/// <summary>Asks what to hash the password with.</summary>
[VrkJsonMessage]
public sealed class RequestSaltForUser(string username)
{
    [JsonName("username")]
    public string Username => username;
}
