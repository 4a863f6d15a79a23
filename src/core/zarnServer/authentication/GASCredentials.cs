namespace vrk.core.zarnServer.authentication;

public sealed record GASCredentials(long UserID, string Token) : IGASCredentials
{
    /// <summary>Keeps the token out of logs.</summary>
    public override string ToString() => nameof(GASCredentials);
}
