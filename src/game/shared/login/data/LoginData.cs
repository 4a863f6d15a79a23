using vrk.core.data.composition;

namespace vantrel.login.data;

/// <summary>With what the player signs in.</summary>
public sealed class LoginData(string username, string password) : DataComponent
{
    public string Username { get; } = username;

    public string Password { get; } = password;
}
