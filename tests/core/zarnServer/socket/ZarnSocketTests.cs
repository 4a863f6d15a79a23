/*
 * Tests ZarnSocket and RawReader at the level of bytes. ScriptedServer sends frames that are cut
 * up, compressed, repeated or malformed, and the tests check which messages come out of the
 * socket, what it acknowledges and whether the session lives on. A frame is a 12-byte header of
 * length, number and flags, followed by the body, and the length counts the body and the 8 bytes
 * after itself. A null from Read means that the session is over.
 */
using System.IO.Compression;
using System.Text;
using vrk.core.zarnServer.socket;
using vrk.testing;
using static vrk.core.tests.zarnServer.socket.ScriptedServer.Connection;

namespace vrk.core.tests.zarnServer.socket;

public sealed class ZarnSocketTests : IDisposable
{
    private readonly ScriptedServer server = new();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(13)]
    [InlineData(100_000)]
    public async Task Frames_ArriveWholeAndInOrder_HoweverTheyAreCut(int pieceLength)
    {
        var (socket, line) = await server.Connect();
        var longText = new string('x', 50_000);
        // Seven frames yield five messages. The empty body, the empty bundle and the unknown name
        // give nothing, and the compressed bundle of three gives two, because the unknown one
        // inside it is skipped without harm to its neighbours.
        byte[] all =
        [
            .. Frame(1, RawFlags.DEFAULT, Encoding.UTF8.GetBytes(Said.Json("one"))),
            .. Frame(2, RawFlags.DEFAULT, []),
            .. Frame(
                3, RawFlags.Compressed,
                compress(
                    $$$"""{"name":"MessageBundleMessage","value":{"messages":[{{{Said.Json("two")}}},{"name":"NewerThanUs","value":{}},{{{Said.Json("three")}}}]}}""")),
            .. Frame(4, RawFlags.DEFAULT, """{"name":"MessageBundleMessage","value":{"messages":[]}}"""u8.ToArray()),
            .. Frame(5, RawFlags.DEFAULT, """{"name":"NewerThanUs","value":{}}"""u8.ToArray()),
            .. Frame(6, RawFlags.DEFAULT, Encoding.UTF8.GetBytes(Said.Json(longText))),

            // Not a pong, though it has the length and the word of one.
            .. Frame(7, RawFlags.DEFAULT, Encoding.UTF8.GetBytes(Said.Json("Pong, or ping?"))),
        ];

        // Pieces of 1 byte split each header. Pieces of 13 are one longer than a header, so the
        // cuts keep shifting. Pieces of 100,000 are larger than everything together, so it goes
        // out in a single write.
        foreach (var piece in all.Chunk(pieceLength))
        {
            await line.Send(piece);
        }

        Assert.Equal(["one", "two", "three", longText, "Pong, or ping?"], await read(socket, 5));
        socket.Close();
        Assert.Null(await socket.Read());
    }

    [Fact]
    public async Task EverythingIsAcknowledged_AndNothingDeliveredTwice()
    {
        var (socket, line) = await server.Connect();

        await line.Send(0, Said.Json("unnumbered"));
        await line.Send(7, Said.Json("seven"));
        await line.Send(7, Said.Json("seven again"));
        await line.Send(0, """{"name":"Pong","value":{"timestamp":1}}""", RawFlags.PingPong);
        await line.Send(8, Said.Json("eight"));

        // The repeated 7 is acknowledged again, although it is not delivered again. The pong gets
        // no acknowledgement, so 8 follows directly.
        foreach (var number in (int[])[0, 7, 7, 8])
        {
            Assert.Equal($"{number} AcknowledgeRequest ", await line.Read());
        }

        Assert.Equal(["unnumbered", "seven", "eight"], await read(socket, 3));
        socket.Close();
    }

    [Fact]
    public async Task AMessage_IsSentAsItWasWhenItWasWritten()
    {
        using var socket = new ZarnSocket("127.0.0.1", server.Port, new SocketOptions { UseSSL = false });
        var message = new Said { Text = "now" };
        // Written before there is a connection, so it has to wait. The body must be fixed at this
        // point, or the change below would travel instead.
        socket.Write(message);
        message.Text = "later";

        await socket.Connect(default);
        using var line = await server.Accept();

        Assert.EndsWith($" DEFAULT {Said.Json("now")}", await line.Read());
        // A socket connects only once, and a second call throws.
        await Assert.ThrowsAsync<InvalidOperationException>(() => socket.Connect(default));
    }

    /// <summary>The session ends, or goes on without what made no sense.</summary>
    [Theory]
    [InlineData("negative length", true)]
    [InlineData("2 GiB", true)]
    [InlineData("rubbish", true)]
    [InlineData("inflates without end", true)]
    [InlineData("broken compression", true)]
    [InlineData("nested without end", false)]
    [InlineData("broken JSON", false)]
    [InlineData("not UTF-8", false)]
    [InlineData("wrong type", true)]
    public async Task BadInput_DoesNoHarm(string what, bool endsSession)
    {
        // The first four bytes are a signed big-endian length: four times 0xFF is -1, and
        // 0x7FFFFFFF is 2,147,483,647. The rubbish starts with 0x14 0x61 and so claims about 342
        // million bytes. The text that inflates without end is 200 MiB of spaces, which pack into
        // very little.
        var bytes = what switch
        {
            "negative length" => [0xFF, 0xFF, 0xFF, 0xFF, 0, 0, 0, 1, 0, 0, 0, 0],
            "2 GiB" => [0x7F, 0xFF, 0xFF, 0xFF, 0, 0, 0, 1, 0, 0, 0, 0],
            "rubbish" => Enumerable.Range(100, 64).Select(number => (byte)(number * 77)).ToArray(),
            "inflates without end" => Frame(1, RawFlags.Compressed, compress(new string(' ', 200 << 20))),
            "broken compression" => Frame(1, RawFlags.Compressed, [0x78, 0x9C, 0xFF, 0xFF, 0xFF, 0xFF]),
            "nested without end" => Frame(1, RawFlags.DEFAULT, Encoding.UTF8.GetBytes(new string('[', 1_000_000))),
            "broken JSON" => Frame(1, RawFlags.DEFAULT, """{"name":"Said","value":{"text":"""u8.ToArray()),
            "not UTF-8" => Frame(1, RawFlags.DEFAULT, [(byte)'"', 0xC3, 0x28, (byte)'"']),
            "wrong type" => Frame(1, RawFlags.DEFAULT, """{"name":"Said","value":{"text":[1,2]}}"""u8.ToArray()),
            _ => throw new ArgumentOutOfRangeException(nameof(what)),
        };

        var (socket, line) = await server.Connect();

        // Broken framing, broken compression and a value of the wrong type end the session. A body
        // that cannot be read as JSON at all costs only that one message.
        if (endsSession)
        {
            try
            {
                await line.Send(bytes);
            }
            catch (IOException)
            {
                // The client has seen enough and hung up before it had all.
            }

            try
            {
                // The end may show as null or as an exception. A timeout would mean that the
                // socket hangs, so the filter lets it through to fail the test, as it does a
                // failed assertion.
                Assert.Null(await next(socket));
            }
            catch (Exception failure) when (failure is not (TimeoutException or Xunit.Sdk.IAssertionException))
            {
            }

            Assert.False(socket.Active);
        }
        else
        {
            await line.Send(bytes);
            // Arriving as the first message, this shows that the bad frame was skipped whole and
            // that the next header was found in the right place.
            await line.Send(2, Said.Json("still there"));
            Assert.Equal(["still there"], await read(socket, 1));
        }

        socket.Close();
    }

    [Fact]
    public void ALengthIsOnlyAClaim_ThatTakesNoMemory()
    {
        // The header claims 0x06400000 bytes, which is 100 MiB, but only three bytes of body
        // follow.
        var stream = new MemoryStream([0x06, 0x40, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 2, 3]);
        // The counter covers this thread alone. That is enough because the read completes at once
        // on a MemoryStream, as checked below.
        var before = GC.GetAllocatedBytesForCurrentThread();

        var frame = new RawReader(stream).Read(default);

        Assert.True(frame.IsCompletedSuccessfully);
        // Less than 1 MiB may be allocated for the claimed 100, so memory has to grow with what
        // arrives and not with what is announced.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    [Fact]
    public async Task WhenTheServerEndsTheConnection_TheSessionIsOver()
    {
        var (socket, line) = await server.Connect();
        await line.Send(1, Said.Json("farewell"));
        line.Finish();

        // What was sent before the end is still delivered, and only then does the null follow.
        Assert.Equal(["farewell"], await read(socket, 1));
        Assert.Null(await next(socket));
        Assert.False(socket.Active);
    }

    private static byte[] compress(string text)
    {
        var packed = new MemoryStream();

        // The packer has to be disposed before the bytes are taken, since it writes out the rest
        // of the compressed data only then.
        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            packer.Write(Encoding.UTF8.GetBytes(text));
        }

        return packed.ToArray();
    }

    /// <summary>
    /// Gives null when the session is over, and throws a TimeoutException when nothing comes for
    /// too long, so that a hanging socket fails the test.
    /// </summary>
    private static async Task<NetworkMessageEvent?> next(ZarnSocket socket) =>
        await socket.Read().AsTask().WaitAsync(Patience.Longest);

    private static async Task<string?[]> read(ZarnSocket socket, int count)
    {
        var texts = new string?[count];

        for (var i = 0; i < count; i++)
        {
            // Fails on a null or on a message of another type, so a test also notices anything
            // that should have been skipped.
            texts[i] = Assert.IsType<Said>(await next(socket)).Text;
        }

        return texts;
    }
}
