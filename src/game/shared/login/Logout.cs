using System.Collections;
using vantrel.login.data;
using vantrel.preferences;
using vrk.platform;

namespace vantrel.login;

/// <summary>Ends the session, which leads back to the login screen.</summary>
/// <param name="savePassword">Whether the player is signed in again there.</param>
public sealed class Logout(bool savePassword = false) : Command
{
    /// <summary>How long the server may take to keep what the player has seen, in seconds. Nobody would wait longer for that.</summary>
    private const float patience = 2;

    protected override IEnumerator execute()
    {
        if (Finder.TryFind(out PreLogoutHandler? handler))
        {
            yield return handler.RunPreLogout();
        }

        if (Finder.TryFind(out VtrCloudPrefsProvider? kept))
        {
            // Also while the line is down.
            var end = Time.Unscaled + patience;
            yield return kept.Save().WithInterruptOnAction(() => Time.Unscaled >= end).WithBlockingInputContext();
        }

        PlatformProvider.ClearToken();

        if (!savePassword)
        {
            SaveCredentials.Forget();
            Prefs.Instance.AutoLoginGuest.Set(false);
            Prefs.Instance.AutoLoginSilentAuth.Set(false);
        }

        if (Finder.TryFind(out AppPersistenceObject? lasting) && lasting.AppPersistentData.TryGetOne(out StartUpData? start))
        {
            start.AutoLoginFromDisconnect = savePassword;
        }

        SessionProvider.Find().Logout();
    }
}
