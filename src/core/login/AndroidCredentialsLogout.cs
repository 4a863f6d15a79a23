/*
 * Runs as a coroutine that ends once status is set, either at once when the games service is
 * unavailable or later by the callback. Until then, reading Status throws.
 */
using System.Collections;
using vrk.core.android;
using vrk.core.errors;

namespace vrk.core.login;

/// <summary>Signs the player out of the games service of a phone.</summary>
public sealed class AndroidCredentialsLogout(string clientID) : Command, IFailable
{
    /// <summary>
    /// Null means not finished. The box is a reference, so a volatile write publishes the complete
    /// result in one step, even from another thread.
    /// </summary>
    private volatile StatusBox? status;

    public ErrorInfo Status => status?.Value ?? throw new InvalidOperationException("Command not finished");

    protected override IEnumerator execute()
    {
        if (JNIUtil.IsGooglePlayAvailable() is var reason and not 0)
        {
            status = new StatusBox(reason);
            yield break;
        }

        JNIUtil.RunOnActivityUiThread("logoutGooglePlay", callback: null, new LogoutCallback(result => status = new StatusBox(result)), clientID);

        while (status is null)
        {
            yield return null;
        }
    }

    /// <summary>Hears from the service how that went.</summary>
    public sealed class LogoutCallback(Action<ErrorInfo> callback)
    {
        /// <summary>
        /// On success the code and message are dropped; otherwise both are kept, the message inside
        /// an exception that isn't thrown.
        /// </summary>
        public void onResult(bool result, string message, int resultCode) =>
            callback(result ? ErrorInfo.NONE : new ErrorInfo { Code = resultCode, Exception = new InvalidOperationException(message) });
    }

    private sealed record StatusBox(ErrorInfo Value);
}
