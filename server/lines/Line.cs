using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using vantrel.server.wire;

namespace vantrel.server.lines;

/// <summary>
/// One encrypted connection of a client. Whoever serves it reads the frames; what is written, from any thread, leaves in
/// the order of the writing and as well as the misbehaviour allows.
/// </summary>
internal sealed class Line : IDisposable
{
    /// <summary>How long a client may take for each of its first steps. It gives up by itself after as long.</summary>
    public static readonly TimeSpan FirstPatience = TimeSpan.FromSeconds(30);

    /// <summary>A client that lets this much pile up does not read.</summary>
    private const long mostWaiting = 64 << 20;

    /// <summary>How long a client may take to notice a clean end and to close its side.</summary>
    private static readonly TimeSpan farewell = TimeSpan.FromSeconds(60);

    private readonly ConcurrentQueue<(byte[] Bytes, long Written)> waiting = new();
#pragma warning disable CA2213 // Holds nothing to dispose of, and may still be released when the line is over.
    private readonly SemaphoreSlim wake = new(0);
#pragma warning restore CA2213
    private readonly CancellationTokenSource over;
    private readonly CancellationToken stop;
    private readonly Socket socket;
    private readonly SslStream stream;
    private Misbehaviour misbehaviour;
    private long waitingBytes;
    private volatile bool finishing;
    private bool disposed;

    private Line(Socket socket, SslStream stream, Misbehaviour misbehaviour, CancellationToken stop)
    {
        this.socket = socket;
        this.stream = stream;

        // Without lingering, closing resets the connection. Only a clean end may look like one.
        socket.LingerState = new LingerOption(true, 0);

        this.misbehaviour = misbehaviour;
        misbehaviour.Changed += look;
        over = CancellationTokenSource.CreateLinkedTokenSource(stop);
        this.stop = over.Token;
        _ = write();
    }

    public Misbehaviour Misbehaviour
    {
        get => misbehaviour;
        set
        {
            misbehaviour.Changed -= look;
            misbehaviour = value;
            misbehaviour.Changed += look;
            look();
        }
    }

    /// <summary>How much longer the line stays, whatever happens on it.</summary>
    public TimeSpan Patience { set => over.CancelAfter(value); }

    public static async Task<Line> Open(Socket socket, SslServerAuthenticationOptions tls, Misbehaviour misbehaviour, CancellationToken stop)
    {
        socket.NoDelay = true;
        var stream = new SslStream(new NetworkStream(socket, ownsSocket: true));
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(stop);
        patience.CancelAfter(FirstPatience);

        try
        {
            await stream.AuthenticateAsServerAsync(tls, patience.Token);
            return new Line(socket, stream, misbehaviour, stop);
        }
        catch
        {
            await stream.DisposeAsync();
            throw;
        }
    }

    /// <summary>Whether this says that a connection ended, by whichever side and in whatever way.</summary>
    public static bool IsEnd(Exception thrown) =>
        thrown is IOException or SocketException or ObjectDisposedException or OperationCanceledException or AuthenticationException;

    /// <summary>None once the client has ended the connection.</summary>
    /// <param name="isTrusted">Whether the client may send much. Before its player has signed in it has little to say.</param>
    public ValueTask<Frame?> Read(bool isTrusted = false) => Frame.Read(stream, isTrusted, stop);

    /// <summary>Waits for the client to close its end.</summary>
    public async Task ReadNothing()
    {
        var buffer = new byte[4096];

        while (await stream.ReadAsync(buffer, stop) > 0)
        {
        }
    }

    public void Write(Frame frame)
    {
        var bytes = frame.ToBytes();
        waiting.Enqueue((bytes, Stopwatch.GetTimestamp()));

        if (Interlocked.Add(ref waitingBytes, bytes.Length) > mostWaiting)
        {
            // The caller may hold locks that the reader takes when the connection is gone.
            Task.Run(Dispose, CancellationToken.None);
        }

        look();
    }

    /// <summary>Ends the connection cleanly after all that was written has left: to the client its session is over.</summary>
    public void Finish()
    {
        finishing = true;
        look();
    }

    /// <summary>Breaks the connection, unless it has ended cleanly: a client that may reconnect does.</summary>
    public void Dispose()
    {
        if (Interlocked.Exchange(ref disposed, true))
        {
            return;
        }

        misbehaviour.Changed -= look;
        socket.Dispose();
        stream.Dispose();
        over.Cancel();
        over.Dispose();
    }

    private void look() => wake.Release();

    private async Task write()
    {
        try
        {
            while (true)
            {
                await wake.WaitAsync(stop);

                while (await writeNext())
                {
                }

                if (finishing && waiting.IsEmpty)
                {
                    end(cleanly: true);
                    return;
                }
            }
        }
        catch (Exception ended) when (IsEnd(ended))
        {
            // The reader notices as well and decides what becomes of the session.
        }
    }

    /// <summary>False when there is nothing that may leave now.</summary>
    private async ValueTask<bool> writeNext()
    {
        if (misbehaviour.TakeRubbish() is { } rubbish)
        {
            await send(rubbish);
            return true;
        }

        if (misbehaviour.Silent || !waiting.TryPeek(out var next))
        {
            return false;
        }

        var early = misbehaviour.Delay - Stopwatch.GetElapsedTime(next.Written);

        if (early > TimeSpan.Zero)
        {
            // Wakes sooner when the misbehaviour changes. The millisecond makes up for what the wait rounds off.
            await wake.WaitAsync(early + TimeSpan.FromMilliseconds(1), stop);
            return true;
        }

        waiting.TryDequeue(out _);
        Interlocked.Add(ref waitingBytes, -next.Bytes.Length);

        // The client may have read it before this goes on, and whoever tests it may already want something else.
        var repeats = misbehaviour.Repeats;
        await send(next.Bytes);

        if (repeats)
        {
            await send(next.Bytes);
        }

        return true;
    }

    private async ValueTask send(byte[] bytes)
    {
        if (misbehaviour.Leave(bytes.Length) is not { } last)
        {
            await stream.WriteAsync(bytes, stop);
            return;
        }

        await stream.WriteAsync(bytes.AsMemory(0, last.Bytes), stop);
        end(last.Cleanly);
        throw new OperationCanceledException();
    }

    private void end(bool cleanly)
    {
        if (!cleanly)
        {
            Dispose();
            return;
        }

        socket.LingerState = new LingerOption(false, 0);

        // Without TLS's own farewell: sending it while something arrives corrupts the library's memory, and ends the process.
        socket.Shutdown(SocketShutdown.Send);

        // The client closes next. Closing first would reset the connection if anything of the client's is still on its way,
        // and that could take the last frames with it.
        Patience = farewell;
    }
}
