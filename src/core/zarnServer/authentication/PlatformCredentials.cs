namespace vrk.core.zarnServer.authentication;

/// <param name="Token">The account service's token, as JSON.</param>
public sealed record PlatformCredentials(string Token) : IPlatformCredentials
{
    /// <summary>Keeps the token out of logs.</summary>
    public override string ToString() => nameof(PlatformCredentials);
}
