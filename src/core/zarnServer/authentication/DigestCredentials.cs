namespace vrk.core.zarnServer.authentication;

public sealed record DigestCredentials(string Username, string Password) : IDigestCredentials
{
    /// <summary>Keeps the password out of logs.</summary>
    public override string ToString() => nameof(DigestCredentials);
}
