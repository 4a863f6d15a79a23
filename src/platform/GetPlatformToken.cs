namespace vrk.platform;

/// <summary>Asks for the token of a player who knows the account's password.</summary>
public class GetPlatformToken : GetPlatformTokenWithForm
{
    public GetPlatformToken(string authServerURL, string username, string password)
        : base(authServerURL, ("username", username), ("password", password), ("format", "json")) =>
        Log.Info($"GetPlatformToken: url: {authServerURL} username: {username}");
}
