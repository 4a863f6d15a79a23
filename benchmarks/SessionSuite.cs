/*
 * Measures a client's connection to a server in the same process: first the cost of messages that
 * come back, then how soon a cut line is noticed and how soon a message gets through after it.
 * Both parts share one session, and the outage comes last because it cuts that session off. They
 * wait through run, which drives frames until a condition holds, while hear counts the arrivals in
 * the field that run sets to zero.
 */
using System.Diagnostics;
using System.Net.Security;
using System.Net.Sockets;
using vrk.core.match.messages;
using vrk.core.networking;
using vrk.core.zarnServer.messages;
using vrk.core.zarnServer.socket;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What the way of a message costs, and how long the player waits when the plug is pulled.</summary>
public sealed class SessionSuite : ISuite
{
    private const int messages = 2000;

    private static readonly EntityMoved message = new()
    {
        GameID = new(Guid.NewGuid()),
        EntityID = new(Guid.NewGuid()),
        DestinationID = new(Guid.NewGuid()),
        PositionInParent = 3,
        AnimDuration = 350,
    };

    private int heard;

    public void Measure(Figures figures)
    {
        using var game = new HeadlessGame();
        using var server = new PluggedServer();
        var provider = game.Add<SessionProvider>();
        provider.AddListener<EntityMoved>(hear);
        provider.Initialize(connect(server));
        game.RunFrame();

        measureMessages(figures, game, provider, server);
        measureOutage(figures, game, provider, server);
    }

    /// <summary>There and back, and against the same way without the client around it.</summary>
    private void measureMessages(Figures figures, HeadlessGame game, SessionProvider provider, PluggedServer server)
    {
        using var client = new TcpClient("127.0.0.1", server.Port) { NoDelay = true };
        using var bare = new SslStream(client.GetStream());
        // The bare connection is encrypted too, so that the ratio shows the cost of the client and
        // not that of TLS.
        bare.AuthenticateAsClient(new CertificateValidator(server.Options.ServerCertificates).Tls("127.0.0.1"));
        // Turned into bytes once, outside the measured work: the bare side pays for the transport
        // only.
        var frame = RawWriter.GetMessageBytesWithHeader(message);
        var bytes = new byte[1 << 15];

        figures.Ratio(
            "messages",
            2,
            () =>
            {
                for (var i = 0; i < messages; i++)
                {
                    provider.Write(message);
                }

                run(game, () => heard == messages);
            },
            () =>
            {
                // Sending has a thread of its own because this one has to read meanwhile. If
                // nobody took the returning bytes, the buffers could fill up and both ends would
                // wait for each other.
                var sending = Task.Run(() =>
                {
                    for (var i = 0; i < messages; i++)
                    {
                        bare.Write(frame);
                    }
                });

                // Counts bytes instead of messages, since a read may end in the middle of one.
                for (var left = messages * frame.Length; left > 0;)
                {
                    left -= bare.Read(bytes);
                }

                sending.Wait();
            });
    }

    private void measureOutage(Figures figures, HeadlessGame game, SessionProvider provider, PluggedServer server)
    {
        var pulled = server.Pull();
        run(game, () => pulled.IsCompleted);
        var start = Stopwatch.GetTimestamp();
        run(game, () => provider.Session.Reconnecting);
        figures.Add("dead-line-notice", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", 7);

        start = Stopwatch.GetTimestamp();
        // The line stays dead for eight more seconds, in which the frames go on.
        run(game, () => Stopwatch.GetElapsedTime(start).TotalSeconds > 8);
        // Written while the line is still cut, so it can only come back once the session has
        // recovered. The clock starts after the plug is in.
        provider.Write(message);
        server.PlugIn();
        start = Stopwatch.GetTimestamp();
        run(game, () => heard == 1);
        figures.Add("return", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", 1);
    }

    private void run(HeadlessGame game, Func<bool> condition)
    {
        // The count starts at zero on every call, before the condition is first asked. A condition
        // such as heard == 1 therefore concerns only what is heard during this call.
        for (heard = 0; !condition();)
        {
            game.Engine.RunFrame(0);
        }
    }

    private static ZarnSession connect(PluggedServer server)
    {
        var socket = new ZarnSocket("127.0.0.1", server.Port, server.Options) { Session = "session" };
        // Connects on a pool thread, so that nothing in it has to continue on this one, which is
        // blocked until it is done.
        Task.Run(() => socket.Connect(default)).Wait();
        socket.SetClientOptions(new Dictionary<string, string> { ["ReconnectEnabled"] = "true" });
        return new ZarnSession(socket, new GrantedSession(), []);
    }

    private void hear(EntityMoved moved) => heard++;
}
