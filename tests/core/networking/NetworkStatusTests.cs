/*
 * Rates a connection to a scripted server by its latency, on a clock that moves only when a test
 * says so. Each test sets the source first, then connects, passes on the limits the server would
 * send, lets time pass and runs a frame, in which the rating is renewed. Threads of the connection
 * are waited for with WaitForThreads, which keeps the game going meanwhile.
 */
using vrk.core.networking;
using vrk.core.tests.zarnServer.socket;
using vrk.core.zarnServer.messages;
using vrk.testing;

namespace vrk.core.tests.networking;

public sealed class NetworkStatusTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly ScriptedServer server = new();
    private readonly ManualTime time = new();
    private readonly SessionProvider session;
    private readonly NetworkStatusProvider status;

    public NetworkStatusTests()
    {
        game.AddService<CommandExecutor>();
        session = game.AddService<SessionProvider>();
        status = game.AddService<NetworkStatusProvider>();
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void TheRating_FollowsTheLatency_WithinTheServersLimits()
    {
        // Without this argument the source would end the session over the long silence below, and
        // there would be no rating left to check.
        status.SetSource(new ZarnNetworkStatusSource(session, disconnectOnHighLatency: false));
        // Minus one stands for no measurement, before the connection as well as after it.
        Assert.Equal(-1, status.LatencyAverage);
        connect();
        time.Pass(12);
        game.RunFrame();
        // Twelve seconds have passed, but without limits from the server no latency is bad.
        Assert.Equal(NetworkHealth.Good, status.Health);

        session.DispatchOfflineMessage(new NetworkStatusIndicatorConfiguration { PingWarningThreshold = 9500, PingErrorThreshold = 10000 });
        // New limits take effect with the next frame, not at once.
        Assert.Equal(NetworkHealth.Good, status.Health);
        var version = status.Version;
        time.Pass(0.5);
        game.RunFrame();
        // The latency is exactly at the warning threshold, so the threshold itself already counts
        // as a warning.
        Assert.Equal((NetworkHealth.Warning, 9500), (status.Health, status.LatencyAverage));
        Assert.NotEqual(version, status.Version);
        time.Pass(0.5);
        game.RunFrame();
        Assert.Equal(NetworkHealth.Error, status.Health);
        time.Pass(60);
        game.RunFrame();
        // A further minute in the error range does not end the session, as the source was told not
        // to.
        Assert.True(session.Initialized);

        session.Logout();
        game.WaitForThreads(() => status.Health == NetworkHealth.Disconnected);
        Assert.Equal(-1, status.LatencyAverage);
    }

    [Fact]
    public void AHopelessConnection_CanBeEnded()
    {
        status.SetSource(new ZarnNetworkStatusSource(session));
        connect();
        session.DispatchOfflineMessage(new NetworkStatusIndicatorConfiguration { PingWarningThreshold = 3000, PingErrorThreshold = 10000 });
        time.Pass(23.1);

        // Here the source keeps its default and ends the session itself, with an error as the
        // reason.
        game.WaitForThreads(() => session.LastDisconnect == ZarnSession.DisconnectReasons.Error);
    }

    [Fact]
    public void TheRating_GoesOn_AfterWhateverRanItIsGone()
    {
        status.SetSource(new ZarnNetworkStatusSource(session, disconnectOnHighLatency: false));
        connect();
        var limits = new NetworkStatusIndicatorConfiguration { PingWarningThreshold = 3000, PingErrorThreshold = 10000 };
        session.DispatchOfflineMessage(limits);
        // The rating runs on the executor and stops with it. The new executor does not take it
        // over by itself, so after a minute the health is still what it was.
        Finder.FindOrThrow<CommandExecutor>().Object.Destroy();
        game.RunFrame();
        game.AddService<CommandExecutor>();
        time.Pass(60);
        game.RunFrame();
        Assert.Equal(NetworkHealth.Good, status.Health);

        // Receiving limits again starts the rating on the new executor, and the next frame sees
        // the long silence.
        session.DispatchOfflineMessage(limits);
        game.RunFrame();
        Assert.Equal(NetworkHealth.Error, status.Health);
    }

    /// <summary>
    /// Connects on another thread while this one keeps the game running, and then hands the
    /// finished socket to the session on the test's own thread.
    /// </summary>
    private void connect()
    {
        var connecting = Task.Run(() => server.Connect(time, canReconnect: false));
        game.WaitForThreads(() => connecting.IsCompleted);
        session.Initialize(new ZarnSession(connecting.FinishedResult().Socket, new GrantedSession(), []));
    }
}
