using System.Collections;
using System.Runtime.CompilerServices;
using vantrel.login.data;
using vantrel.preferences;

namespace vantrel.login;

/// <summary>
/// Remembers with what the player has signed in: on the device if they stay, and otherwise only while the program runs. What the configuration
/// gives needs no memory.
/// </summary>
public sealed class SaveCredentials(LoginData data) : Command
{
    private static readonly PerGame<StrongBox<LoginData?>> current = new(static () => new(null), outlivesRestart: true);

    /// <summary>
    /// With what the player goes on after a change of language or a lost line. Null if they have signed out, or in without a password.
    /// </summary>
    public static LoginData? Player
    {
        get => current.Value.Value;
        private set => current.Value.Value = value;
    }

    public static void Forget()
    {
        ForgetPassword();
        Prefs.Instance.RememberedUser.Get().Delete();
    }

    /// <summary>It isn't right any more.</summary>
    public static void ForgetPassword()
    {
        Player = null;
        Prefs.Instance.RememberedPassword.Get().Delete();
    }

    /// <summary>The player has changed it, and keeps the new one where the old one was.</summary>
    public static void ReplacePassword(string password)
    {
        if (Player is { } known)
        {
            known.Password = password;
        }

        if (Prefs.Instance.RememberedPassword.Get().Get().Length > 0)
        {
            Prefs.Instance.RememberedPassword.Set(password);
        }
    }

    protected override IEnumerator execute()
    {
        var prefs = Prefs.Instance;

        if (!data.StaySignedIn || !prefs.RememberUser)
        {
            Forget();
        }
        else if (prefs.AutoLoginUsername.Get().Get().Length == 0)
        {
            prefs.RememberedUser.Set(data.Username);
            prefs.RememberedPassword.Set(data.Password);
        }

        Player = data;
        yield break;
    }
}
