using System.Collections;
using System.Runtime.CompilerServices;
using vantrel.analytics;
using vantrel.login.data;
using vantrel.match.state;
using vantrel.navigation;
using vrk.core.networking;
using vrk.core.zarnServer.messages;
using vrk.core.zarnServer.socket;
using vrk.platform;

namespace vantrel.login;

/// <summary>
/// Begins the game anew when the session ends. By then the socket has tried for a while to go on with it, and what the screens
/// show may no longer be true. The screen for signing in then says what has happened. While a <see cref="Login"/> runs, that tells it.
/// </summary>
public sealed class SessionMonitor : Component
{
    private static readonly PerGame<StrongBox<string>> error = new(static () => new(""), outlivesRestart: true);

    private SessionProvider session = null!;
    private NetworkStatusProvider network = null!;

    /// <summary>What the server has said against this session; it ends soon after.</summary>
    private LocalizableText? denial;

    private NetworkHealth previousNetworkHealth = NetworkHealth.Good;

    /// <summary>What ended the last session, in the player's language; empty if the player did.</summary>
    public static string DisconnectError
    {
        get => error.Value.Value!;
        set => error.Value.Value = value;
    }

    public static void Reset() => DisconnectError = "";

    /// <summary>Why a session has ended, in the player's language; empty if the player wanted it.</summary>
    public static string Explain(ZarnSession.DisconnectReasons reason) => reason switch
    {
        ZarnSession.DisconnectReasons.Logout => "",
        ZarnSession.DisconnectReasons.DuplicateLogin => L.LT("session.disconnect.duplicate"),
        ZarnSession.DisconnectReasons.Timeout => L.LT("login.dataTimeout"),
        ZarnSession.DisconnectReasons.DataError => takeDataError() ?? L.LT("session.disconnect.dberror"),
        _ => L.LT("session.disconnect.error"),
    };

    protected override void OnStarted()
    {
        session = SessionProvider.Find();
        network = Finder.FindOrThrow<NetworkStatusProvider>();
        session.AddListener<SessionProvider.Disconnected>(handleDisconnect);
        session.AddListener<SessionProvider.Connected>(forgetDenial);
        session.AddListener<ConnectionDenied>(tell);
        session.AddListener<ZarnSocket.SilentReconnectStarted>(report);
        session.AddListener<ZarnSocket.SilentReconnectSucceded>(report);
        session.AddListener<ZarnSocket.SilentReconnectFailed>(report);
    }

    protected override void OnFrame()
    {
        if (network.Initialized && network.Health != previousNetworkHealth)
        {
            AnalyticsManager.LogAnalyticsMessage(new NetworkHealthChangeEvent(
                previousNetworkHealth, network.Health, network.LatencyAverage, session.Initialized ? session.Session.Exception : null));
            previousNetworkHealth = network.Health;
        }
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<SessionProvider.Disconnected>(handleDisconnect);
            session.RemoveListener<SessionProvider.Connected>(forgetDenial);
            session.RemoveListener<ConnectionDenied>(tell);
            session.RemoveListener<ZarnSocket.SilentReconnectStarted>(report);
            session.RemoveListener<ZarnSocket.SilentReconnectSucceded>(report);
            session.RemoveListener<ZarnSocket.SilentReconnectFailed>(report);
        }
    }

    private static string? takeDataError() =>
        Finder.TryFind(out VantrelCachedMessageErrorHandler? handler) ? handler.TakeError() : null;

    private static void report(ZarnSocket.SilentReconnectStarted step) =>
        AnalyticsManager.LogAnalyticsMessage(new AnalyticsSilentReconnect("started", step.Exception));

    private static void report(ZarnSocket.SilentReconnectSucceded step) =>
        AnalyticsManager.LogAnalyticsMessage(new AnalyticsSilentReconnect("succeeded", step.Exception, step.Attempts, step.TimeMs));

    private static void report(ZarnSocket.SilentReconnectFailed step) =>
        AnalyticsManager.LogAnalyticsMessage(new AnalyticsSilentReconnect("failed", step.Exception, step.Attempts, step.TimeMs));

    /// <summary>Leaves word of the end for the next sign-in. Two devices that both came back by themselves would throw each other out for ever.</summary>
    private static void remember(SessionProvider.Disconnected end)
    {
        if (!Finder.TryFind(out AppPersistenceObject? lasting))
        {
            return;
        }

        var data = lasting.AppPersistentData;
        var isFirst = !data.TryGetOne(out ReconnectData? record);

        if (isFirst)
        {
            data.Add(record = new ReconnectData());
        }

        record!.HasMultipleReconnects = !isFirst;
        record.LastDisconnectScene = VtrScenesUtil.GetCurrentVtrScene();
        record.LastDisconnectReason = end.Reason;
        record.LastSocketError = end.SocketError;
        record.LastSessionException = end.Exception;
        record.PingTimesBeforeLastDisconnect = end.RecentLatencySamples;
        record.LastSessionLength = (float)end.SessionLength;

        if (end.Reason != ZarnSession.DisconnectReasons.Logout && data.TryGetOne(out StartUpData? start))
        {
            start.AutoLoginFromDisconnect = end.Reason != ZarnSession.DisconnectReasons.DuplicateLogin;
        }
    }

    private void forgetDenial() => denial = null;

    private void tell(ConnectionDenied message)
    {
        denial = message.Reason;
        CommandUtil.Execute(new ConnectionDeniedCommand(message));
    }

    private void handleDisconnect(SessionProvider.Disconnected end)
    {
        if (!Login.IsRunning)
        {
            StartTask(restart(end));
        }
    }

    private IEnumerator restart(SessionProvider.Disconnected end)
    {
        // Others still have to hear of the end.
        yield return null;

        remember(end);
        DisconnectError = denial?.DisplayText is { Length: > 0 } told ? told : Explain(end.Reason);

        if (end.Reason is not (ZarnSession.DisconnectReasons.Logout or ZarnSession.DisconnectReasons.DuplicateLogin)
            && Finder.TryFind(out CurrentMatch? match) && match.GoesOnAlone)
        {
            DisconnectError += $"\n{L.LT("session.disconnect.inMatch")}";
        }

        PlatformProvider.ClearToken();
        Engine.Current.Scenes.Restart(nameof(VtrScenes.BundleLoader));
    }
}
