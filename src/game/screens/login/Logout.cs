using System.Collections;
using vantrel.preferences;
using vrk.core.commands;
using vrk.core.zarnServer;

namespace vantrel.login;

/// <summary>Ends the session, which leads back to the login screen.</summary>
/// <param name="savePassword">Whether the player is signed in again there.</param>
public sealed class Logout(bool savePassword = false) : Command
{
    public bool SavePassword => savePassword;

    protected override IEnumerator execute()
    {
        if (!savePassword)
        {
            var prefs = Prefs.Instance;
            prefs.RememberedUser.Get().Delete();
            prefs.RememberedPassword.Get().Delete();
            prefs.AutoLoginGuest.Set(false);
            prefs.AutoLoginSilentAuth.Set(false);
        }

        SessionProvider.Find().Logout();
        yield break;
    }
}
