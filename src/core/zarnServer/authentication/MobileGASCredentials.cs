namespace vrk.core.zarnServer.authentication;

/// <summary>A mobile account of a partner, to sign in with.</summary>
/// <param name="MobileID">The partner's identifier of the user.</param>
/// <param name="Token">The partner's token.</param>
/// <param name="Social">The social network through which the player signed in, if any.</param>
/// <param name="DeviceID">The player's device.</param>
public sealed record MobileGASCredentials(string MobileID, string Token, string? Social, string DeviceID) : IMobileGASCredentials
{
    /// <summary>Keeps the token out of logs.</summary>
    public override string ToString() => nameof(MobileGASCredentials);
}
