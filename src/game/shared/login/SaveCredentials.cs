using System.Collections;
using vantrel.login.data;
using vantrel.preferences;

namespace vantrel.login;

/// <summary>Remembers with what the player has signed in, or forgets it if they don't stay. What the configuration gives needs no memory.</summary>
public sealed class SaveCredentials(LoginData data) : Command
{
    public static void Forget()
    {
        Prefs.Instance.RememberedUser.Get().Delete();
        Prefs.Instance.RememberedPassword.Get().Delete();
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

        yield break;
    }
}
