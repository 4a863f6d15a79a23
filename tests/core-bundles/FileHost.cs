using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace vrk.core.bundles.tests;

/// <summary>A web server with a few files, which it can withhold in every way that a real one may.</summary>
public sealed class FileHost : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource end = new();

    public FileHost()
    {
        listener.Start();
        Task.Run(serve);
    }

    public enum Manner
    {
        Whole,

        /// <summary>Falls silent in the middle.</summary>
        Stalls,

        /// <summary>Takes the request and says nothing.</summary>
        Silent,

        /// <summary>Hangs up in the middle.</summary>
        Breaks,
    }

    /// <summary>Ends with "/".</summary>
    public string Url => $"http://{listener.LocalEndpoint}/";

    /// <summary>By path, without a slash at the beginning. Every other path is an error page.</summary>
    public ConcurrentDictionary<string, byte[]> Files { get; } = [];

    /// <summary>How some files are sent.</summary>
    public ConcurrentDictionary<string, Manner> Manners { get; } = [];

    /// <summary>The paths that were asked for, without their queries.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>How many bytes of the files have left.</summary>
    public int Sent { get; private set; }

    /// <summary>Refuses connections from now on.</summary>
    public void Stop() => listener.Stop();

    public void Dispose()
    {
        end.Cancel();
        end.Dispose();
        listener.Dispose();
    }

    private async Task serve()
    {
        try
        {
            while (true)
            {
                var client = await listener.AcceptTcpClientAsync(end.Token);
                _ = answer(client, end.Token);
            }
        }
        catch (Exception ending) when (ending is OperationCanceledException or SocketException or ObjectDisposedException)
        {
        }
    }

    private async Task answer(TcpClient client, CancellationToken end)
    {
        using (client)
        {
            try
            {
                var stream = client.GetStream();
                using var reader = new StreamReader(stream, Encoding.ASCII, leaveOpen: true);
                var path = (await reader.ReadLineAsync(end))!.Split(' ')[1].Split('?')[0][1..];

                var from = 0;

                while (await reader.ReadLineAsync(end) is { Length: > 0 } line)
                {
                    from = line.Split('=', '-') is ["Range: bytes", var begin, ""] ? int.Parse(begin) : from;
                }

                Asked.Enqueue(path);
                var found = Files.TryGetValue(path, out var body);
                var manner = Manners.GetValueOrDefault(path);

                if (manner == Manner.Silent)
                {
                    await Task.Delay(Timeout.Infinite, end);
                }

                body ??= "There is nothing here."u8.ToArray();
                var piece = body.AsMemory(from..(manner == Manner.Whole ? body.Length : Math.Max(from, body.Length / 2)));
                var status = !found ? "404 Not Found" : from > 0 ? "206 Partial Content" : "200 OK";
                await stream.WriteAsync(
                    Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {body.Length - from}\r\nConnection: close\r\n\r\n"), end);
                await stream.WriteAsync(piece, end);
                Sent += found ? piece.Length : 0;

                if (manner == Manner.Stalls)
                {
                    await Task.Delay(Timeout.Infinite, end);
                }

                client.Client.Shutdown(SocketShutdown.Send);
                await stream.CopyToAsync(Stream.Null, end);
            }
            catch (Exception ending) when (ending is OperationCanceledException or IOException or SocketException)
            {
            }
        }
    }
}
