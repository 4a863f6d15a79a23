namespace vantrel.login.data;

/// <summary>With what the player signs in.</summary>
public sealed class LoginData(string username, string password) : DataComponent
{
    public string Username { get; set; } = username;

    public string Password { get; set; } = password;

    /// <summary>Whether the player is signed in by itself the next time.</summary>
    public bool StaySignedIn { get; set; } = true;
}
