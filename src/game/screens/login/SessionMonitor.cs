using System.Collections;
using System.Runtime.CompilerServices;
using vantrel.navigation;
using vrk.core.services;
using vrk.core.zarnServer;
using vrk.platform;

namespace vantrel.login;

/// <summary>
/// Begins the game anew when the session ends. By then the socket has tried for a while to go on with it, and what the screens
/// show may no longer be true. The screen for signing in then says what has happened.
/// </summary>
public sealed class SessionMonitor : Component
{
    private static readonly PerGame<StrongBox<string>> error = new(static () => new(""), outlivesRestart: true);

    /// <summary>What ended the last session, in the player's language; empty if the player did.</summary>
    public static string DisconnectError
    {
        get => error.Value.Value!;
        set => error.Value.Value = value;
    }

    public static void Reset() => DisconnectError = "";

    protected override void OnStarted() => SessionProvider.Find().AddListener<SessionProvider.Disconnected>(handleDisconnect);

    protected override void OnDestroyed()
    {
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<SessionProvider.Disconnected>(handleDisconnect);
        }
    }

    private static string explain(ZarnSession.DisconnectReasons reason) => reason switch
    {
        ZarnSession.DisconnectReasons.Logout => "",
        ZarnSession.DisconnectReasons.DuplicateLogin => L.LT("session.disconnect.duplicate"),
        ZarnSession.DisconnectReasons.Timeout => L.LT("login.dataTimeout"),
        ZarnSession.DisconnectReasons.DataError => L.LT("session.disconnect.dberror"),
        _ => L.LT("session.disconnect.error"),
    };

    private void handleDisconnect(SessionProvider.Disconnected end) => StartTask(restart(end.Reason));

    private static IEnumerator restart(ZarnSession.DisconnectReasons reason)
    {
        // Others still have to hear of the end.
        yield return null;

        // While the player signs in, that screen takes care of it. It may just have given way to the next one.
        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login)
        {
            yield break;
        }

        DisconnectError = explain(reason);
        PlatformProvider.ClearToken();
        Engine.Current.Scenes.Restart(nameof(VtrScenes.BundleLoader));
    }
}
