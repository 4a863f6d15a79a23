namespace vrk.core.zarnServer.authentication;

/// <summary>A user name and a password, of which old servers get a digest.</summary>
public sealed record DigestCredentials(string Username, string Password) : IDigestCredentials
{
    /// <summary>Keeps the password out of logs.</summary>
    public override string ToString() => nameof(DigestCredentials);
}
