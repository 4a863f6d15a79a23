/*
 * Sends a request to the server or to this client's own listeners, and turns a session's end into
 * an error.
 */
using vrk.core.errors;

namespace vrk.core.zarnServer;

/// <summary>What commands that wait for answers have in common.</summary>
internal static class Requests
{
    public static void Send(this SessionProvider provider, object message, bool dispatchOffline)
    {
        if (dispatchOffline)
        {
            // Needs no session, but the cast throws for a message that is no VRKEvent.
            provider.DispatchOfflineMessage((VRKEvent)message);
        }
        else
        {
            provider.Write(message);
        }
    }

    public static ErrorInfo ToErrorInfo(this SessionProvider.Disconnected end) => new()
    {
        Code = CoreErrors.UNEXPECTED_EXCEPTION,
        Exception = new Exception($"Disconnected. Reason: {end.Reason}"),
    };
}
