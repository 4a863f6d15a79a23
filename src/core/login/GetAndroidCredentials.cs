using System.Collections;
using vrk.core.android;
using vrk.core.errors;

namespace vrk.core.login;

/// <summary>Signs the player in with the games service of a phone, if possible without asking them.</summary>
/// <param name="clientID">What the service calls the game's server.</param>
/// <param name="silentOnly">Whether the player must not be asked.</param>
public sealed class GetAndroidCredentials(string clientID, bool silentOnly) : Command, IFailable
{
    public const int SERVICE_DISABLED = 3;
    public const int SIGN_IN_REQUIRED = 4;
    public const int INVALID_ACCOUNT = 5;
    public const int NETWORK_ERROR = 7;
    public const int INTERNAL_ERROR = 8;
    public const int SERVICE_INVALID = 9;
    public const int API_NOT_CONNECTED = 17;
    public const int SIGN_IN_FAILED = 12500;
    public const int SIGN_IN_CANCELED = 12501;
    public const int SIGN_IN_CURRENTLY_IN_PROGRESS = 12502;

    /// <summary>What the service has said, which it does on a thread of its own.</summary>
    private volatile Answer? answer;

    public string? GooglePlayID => answer?.ID;

    public string? GooglePlayToken => answer?.Token;

    public string? GooglePlayName => answer?.Name;

    public string? ServerAuthCode => answer?.ServerAuthCode;

    public ErrorInfo Status => answer?.Status ?? throw new InvalidOperationException("Command not finished");

    protected override IEnumerator execute()
    {
        if (JNIUtil.IsGooglePlayAvailable() is var reason and not 0)
        {
            answer = new Answer(reason);
            yield break;
        }

        foreach (var way in silentOnly ? (string[])["silentLoginGooglePlay"] : ["silentLoginGooglePlay", "loginGooglePlay"])
        {
            answer = null;
            JNIUtil.RunOnActivityUiThread(way, callback: null, new LoginCallback(take, fail), clientID);

            while (answer is null)
            {
                yield return null;
            }

            if (answer.Status.Succeeded)
            {
                yield break;
            }
        }
    }

    private void take(string id, string displayName, string token, string serverAuthCode) =>
        answer = new Answer(ErrorInfo.NONE, id, displayName, token, serverAuthCode);

    private void fail(string error, int code) => answer = new Answer(code);

    /// <summary>Hears from the service how a sign-in went.</summary>
    public sealed class LoginCallback(Action<string, string, string, string> callback, Action<string, int> errorCallback)
    {
        public void onSuccess(string mobileID, string displayName, string token, string serverAuthCode) =>
            callback(mobileID, displayName, token, serverAuthCode);

        public void onError(string error, int code) => errorCallback(error, code);
    }

    private sealed record Answer(ErrorInfo Status, string? ID = null, string? Name = null, string? Token = null, string? ServerAuthCode = null);
}
