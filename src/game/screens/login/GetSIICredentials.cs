using System.Collections;
using vantrel.preferences;
using vrk.core.errors;
using vrk.core.login;

namespace vantrel.login;

/// <summary>Signs a player in with the games service of a phone, unless they have chosen to play as a guest.</summary>
/// <param name="silentOnly">Whether the player must not be asked.</param>
public sealed class GetSIICredentials(bool silentOnly) : Command, IFailable
{
    private const string ERROR_KEY = "login.sso.googleplay.error";
    private const int notTried = -1;

    private ErrorInfo? status;

    /// <summary>Null if no sign-in was tried.</summary>
    public GetAndroidCredentials? AndroidCredentials { get; private set; }

    public string LoginCredentialID => AndroidCredentials?.GooglePlayID ?? "";

    public ErrorInfo Status => status ?? throw new InvalidOperationException("GetSIICredentials not finished");

    /// <summary>
    /// Whether the player plays as the guest of this device instead: never if they are known to the service, or if it may answer the next time.
    /// </summary>
    public bool ShouldFallbackToLegacyGuest => !Status.Succeeded && Status.Code switch
    {
        GetAndroidCredentials.SERVICE_DISABLED => true,
        GetAndroidCredentials.NETWORK_ERROR or GetAndroidCredentials.INTERNAL_ERROR => false,
        _ => !Prefs.Instance.HasLoggedInAsSSO,
    };

    public string GetErrorMessage() =>
        status is { Succeeded: false } error ? L.LT(ERROR_KEY, error.Code) : throw new InvalidOperationException("Command has not failed!");

    protected override IEnumerator execute()
    {
        var prefs = Prefs.Instance;

        if (prefs.HasLoggedInAsLegacyGuest || (silentOnly && !prefs.AutoLoginSilentAuth))
        {
            status = notTried;
            yield break;
        }

        AndroidCredentials = new GetAndroidCredentials(prefs.GamesServiceClientID, silentOnly);
        yield return AndroidCredentials;
        status = AndroidCredentials.Status;
    }
}
