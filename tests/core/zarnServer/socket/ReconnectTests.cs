/*
 * Tests how a ZarnSocket survives the loss of its line, with ScriptedServer at the other end. A
 * test breaks the line or lets it fall silent, accepts the next connection, grants the session
 * there or refuses to, and checks what the socket delivers, repeats and reports. Where delays
 * matter, the test and the socket share one ManualTime, so time passes only when the test says so.
 * The reconnect events are queued and have to be taken out in order: the start first, then the
 * outcome.
 */
using vrk.core.zarnServer.socket;
using vrk.testing;

namespace vrk.core.tests.zarnServer.socket;

public sealed class ReconnectTests : IDisposable
{
    private readonly ScriptedServer server = new();
    private readonly ManualTime time = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task WhatTheServerMissed_IsRepeatedInOrder_AndNothingIsReadTwice()
    {
        var (socket, line) = await server.Connect();
        await line.Send(5, Said.Json("before"));
        var requests = new List<string>();

        foreach (var text in (string[])["a", "b", "c"])
        {
            socket.Write(new Said { Text = text });
        }

        while (requests.Count < 3)
        {
            // Skips frames without the DEFAULT flag, such as the acknowledgement of message 5.
            if (await line.Read() is var frame && frame.Contains("DEFAULT", StringComparison.Ordinal))
            {
                requests.Add(frame);
            }
        }

        // A frame reads "number flags body", so this acknowledges the number of "a" alone. "b" and
        // "c" remain to be repeated.
        await line.Send(uint.Parse(requests[0].Split(' ')[0]), "", RawFlags.AcknowledgeRequest);
        await line.Send(6, Said.Json("also before"));
        Assert.Equal("before", await read(socket));
        // This message was sent after the acknowledgement, so reading it proves that the socket
        // has handled that too before the line breaks.
        Assert.Equal("also before", await read(socket));
        line.Break();

        using var next = await server.Accept();
        Assert.True(socket.Reconnecting);
        // Written while there is no line. It must wait and go out after the repeated "b" and "c".
        socket.Write(new Said { Text = "d" });
        await next.Grant();
        // The same number again, as from a server that missed the acknowledgement. The socket
        // drops it, so the next read gives "after".
        await next.Send(6, Said.Json("also before"));
        await next.Send(7, Said.Json("after"));

        Assert.Equal("after", await read(socket));
        var repeated = new List<string>();

        while (repeated.Count < 3)
        {
            if (await next.Read() is var frame && frame.Contains("DEFAULT", StringComparison.Ordinal))
            {
                repeated.Add(frame);
            }
        }

        // Whole frames are compared, so the repeated ones must keep their old numbers as well.
        Assert.Equal(requests[1..], repeated[..2]);
        Assert.EndsWith(Said.Json("d"), repeated[2]);
        Assert.True(socket.TryDequeueSilentReconnectEvent(out var started));
        Assert.IsType<ZarnSocket.SilentReconnectStarted>(started);
        Assert.True(socket.TryDequeueSilentReconnectEvent(out var succeeded));
        Assert.Equal(1, Assert.IsType<ZarnSocket.SilentReconnectSucceded>(succeeded).Attempts);
        socket.Close();
    }

    [Fact]
    public async Task ADeadLine_IsGivenUp_AndASlowServerIsGivenMoreTimeAfterwards()
    {
        var (socket, line) = await server.Connect(time);

        // Each value is just short of the limit in force, and another 0.1 s ends the line. That
        // makes 3.5, 7 and 14 seconds: the limit doubles each time a line is given up.
        foreach (var patience in (double[])[3.4, 6.9, 13.9])
        {
            time.PassNext(3);
            Assert.Equal("""0 PingPong {"name":"Ping","value":null}""", await line.Read());
            // Passes only what the average still lacks, so that it lands on the chosen value: for
            // 3.4 that is between 3,399 and 3,401 ms.
            time.Pass(patience - socket.LatencyAverage / 1000.0);
            Assert.True(socket.IsConnected);
            Assert.InRange(socket.LatencyAverage, patience * 1000 - 1, patience * 1000 + 1);

            time.PassNext(0.1);
            line = await server.Accept();
            await line.Grant();
        }

        time.PassNext(3);
        await line.Read();
        await line.Send(0, "", RawFlags.PingPong);
        await line.Send(0, Said.Json("answered"));
        // The message follows the pong on the same line, so once it is read the pong has been
        // counted.
        await read(socket);
        time.Pass(3);
        // Accepting starts before the time passes, so that IsCompleted tells whether the socket
        // has come back. After an answered ping the limit is 3.5 seconds again and no longer 14 or
        // more.
        var last = server.Accept();
        time.Pass(3.4 - socket.LatencyAverage / 1000.0);
        Assert.False(last.IsCompleted);
        time.PassNext(0.1);
        await last;
        socket.Close();
    }

    /// <summary>It would end again and again, and nothing would get through.</summary>
    [Fact]
    public async Task ALineThatAlwaysTakesLong_IsNotDead()
    {
        var (socket, line) = await server.Connect(time);
        time.PassNext(3);
        await line.Read();
        time.Pass(3.4);
        await line.Send(0, "", RawFlags.PingPong);
        await line.Send(0, Said.Json("answered"));
        await read(socket);

        time.PassNext(0.1);
        await line.Read();
        // Six seconds would be too long for a line with no history, but here the last answer took
        // 3.4 seconds, and that raises the limit.
        time.Pass(6);
        Assert.True(socket.IsConnected);
        socket.Close();
    }

    [Fact]
    public async Task WithoutReconnecting_SilenceEndsNothing_AndABreakEndsTheSession()
    {
        // ScriptedServer then sends "True" instead of "true", which does not turn reconnecting on.
        var (socket, line) = await server.Connect(time, canReconnect: false);
        time.Pass(3);
        await line.Read();
        time.Pass(100);
        Assert.True(socket.IsConnected);

        line.Break();

        Assert.Null(await socket.Read().AsTask().WaitAsync(Patience.Longest));
        Assert.False(socket.Active);
    }

    [Fact]
    public async Task AServerThatDoesNotGrant_IsAskedAgainUntilTheTimeIsUp()
    {
        var (socket, line) = await server.Connect(time);
        line.Break();

        using (var hangsUp = await server.Accept())
        {
            await hangsUp.Read();
        }

        time.PassNext(0.2);
        await (await server.Accept()).Read();

        // That one says nothing at all.
        time.PassNext(7);
        time.PassNext(0.2);
        await (await server.Accept()).Read();
        Assert.True(socket.Reconnecting);
        server.Dispose();
        // With 0.2, 7 and 0.2 seconds gone before, this makes 20.4, just past the
        // ReconnectAttemptDuration of 20,000 ms. The server refuses connections by now, so no
        // attempt can succeed.
        time.Advance(13);

        Assert.Null(await socket.Read().AsTask().WaitAsync(Patience.Longest));
        Assert.True(socket.TryDequeueSilentReconnectEvent(out _));
        Assert.True(socket.TryDequeueSilentReconnectEvent(out var failed));
        Assert.InRange(Assert.IsType<ZarnSocket.SilentReconnectFailed>(failed).TimeMs, 20_000, 23_000);
    }

    [Fact]
    public async Task ALineThatIsOnlySlow_IsTheNextOne()
    {
        var (socket, line) = await server.Connect(time);
        line.Break();
        using var next = await server.Accept();
        await next.Read();
        // Three seconds are less than the seven after which a silent attempt is given up in the
        // test above, so the late grant still counts.
        time.Advance(3);

        await next.Send(0, """{"name":"GrantedSession","value":{}}""", RawFlags.GrantedSession);
        await next.Send(1, Said.Json("back"));

        Assert.Equal("back", await read(socket));
        socket.Close();
    }

    [Fact]
    public async Task TheServersLastWord_IsHeardOnANewLine()
    {
        var (socket, line) = await server.Connect();
        line.Break();

        using var next = await server.Accept();
        await next.Read();
        // Comes in place of a grant. The socket must still deliver it before it reports the end.
        await next.Send(0, Said.Json("You play elsewhere."));
        next.Finish();

        Assert.Equal("You play elsewhere.", await read(socket));
        Assert.Null(await socket.Read().AsTask().WaitAsync(Patience.Longest));
    }

    [Fact]
    public async Task ClosingDuringAReconnect_EndsItAtOnce()
    {
        var (socket, line) = await server.Connect(time);
        socket.ForceReconnect();
        using var next = await server.Accept();

        socket.Close();

        Assert.Null(await socket.Read());
        // Reads past whatever the client had already sent until the stream ends, which
        // ReadExactlyAsync reports as an EndOfStreamException, a kind of IOException.
        await Assert.ThrowsAnyAsync<IOException>(async () =>
        {
            while (true)
            {
                await next.Read();
            }
        });
        Assert.True(socket.TryDequeueSilentReconnectEvent(out _));
        // Only the start was queued: closing counts neither as success nor as failure.
        Assert.False(socket.TryDequeueSilentReconnectEvent(out _));
    }

    private static async Task<string?> read(ZarnSocket socket) =>
        Assert.IsType<Said>(await socket.Read().AsTask().WaitAsync(Patience.Longest)).Text;
}
