using vrk.core.zarnServer.authentication;

namespace vrk.core.networking.zarnServer.authentication.gas;

public sealed record GASCredentials(long UserID, string Token) : ICredentials
{
    /// <summary>Keeps the token out of logs.</summary>
    public override string ToString() => nameof(GASCredentials);
}
