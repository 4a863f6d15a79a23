namespace vrk.platform.registration;

/// <summary>The account that a player wants.</summary>
/// <param name="PlatformUrl">Where the account service is.</param>
/// <param name="Client">By which name it knows the game.</param>
/// <param name="Fullname">May be empty.</param>
/// <param name="Username">With what they sign in.</param>
/// <param name="Password">It never shows in a text.</param>
/// <param name="ScreenName">By which others know them.</param>
public sealed record RegistrationRequest(string PlatformUrl, string Client, string Fullname, string Username, string Password, string ScreenName)
{
    public override string ToString() => $"RegistrationRequest({ScreenName})";
}
