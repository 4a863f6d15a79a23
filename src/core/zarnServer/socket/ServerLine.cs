using System.Buffers;
using System.Net.Sockets;

namespace vrk.core.zarnServer.socket;

/// <summary>One connection to a server. A session may need several of them, one after the other.</summary>
internal sealed class ServerLine(Socket socket, Stream stream) : IDisposable
{
    private readonly RawReader reader = new(stream);
    private readonly Ending over = new();

    /// <summary>Cancelled when the line is disposed of.</summary>
    public CancellationToken Over => over.Token;

    /// <summary>Ends when nothing more is taken from the queue for this line.</summary>
    public Task Sending { get; private set; } = Task.CompletedTask;

    /// <summary>
    /// Whether nothing can be sent any more. A broken line tells its error once, to whoever reads or writes first. If that was
    /// a write, reading finds the same end as on a line that the server has closed.
    /// </summary>
    public bool IsBroken
    {
        get
        {
            try
            {
                socket.Send(ReadOnlySpan<byte>.Empty);
                return false;
            }
            catch (Exception broken) when (broken is SocketException or ObjectDisposedException)
            {
                return true;
            }
        }
    }

    /// <summary>The next frame; null once the server has ended the connection.</summary>
    public ValueTask<RawMessage?> Read(CancellationToken cancel) => reader.Read(cancel);

    public ValueTask Write(byte[] frame, CancellationToken cancel) => stream.WriteAsync(frame, cancel);

    /// <summary>Begins to send what is in the queue, and goes on until the line fails.</summary>
    public void Start(WriteQueue queue) => Sending = Task.Run(() => send(queue));

    public void Dispose()
    {
        over.Tell();
        stream.Dispose();
    }

    private async Task send(WriteQueue queue)
    {
        var frames = new ArrayBufferWriter<byte>();

        while (true)
        {
            await queue.Take(frames, Over);
            await stream.WriteAsync(frames.WrittenMemory, Over);
            frames.ResetWrittenCount();
        }
    }
}
