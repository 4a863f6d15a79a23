/*
 * Listens on loopback from construction on and serves a single client on a background task: it
 * reads the request into Heard, writes the answer and closes its sending side.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace vrk.core.tests.networking;

/// <summary>Gives one web request an answer, byte for byte, and hangs up.</summary>
internal sealed class AnsweringServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free one.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public AnsweringServer(string answer)
    {
        // Comes before Url can be read, as the port is known only after the start.
        listener.Start();
        Task.Run(() => serve(answer));
    }

    public string Url => $"http://{listener.LocalEndpoint}/";

    /// <summary>The request.</summary>
    public string Heard { get; private set; } = "";

    public void Dispose() => listener.Dispose();

    private async Task serve(string answer)
    {
        using var client = await listener.AcceptTcpClientAsync();
        var stream = client.GetStream();
        var buffer = new byte[4096];

        // The headers end with an empty line. A POST is read on until its text ends with a brace,
        // so its body has to be a JSON object.
        do
        {
            Heard += Encoding.UTF8.GetString(buffer, 0, await stream.ReadAsync(buffer));
        }
        while (!Heard.Contains("\r\n\r\n", StringComparison.Ordinal) || (Heard.StartsWith("POST", StringComparison.Ordinal) && !Heard.EndsWith('}')));

        await stream.WriteAsync(Encoding.UTF8.GetBytes(answer));
        client.Client.Shutdown(SocketShutdown.Send);
        // Waits for the client to close, since closing with unread data could reset the connection
        // and lose the answer.
        await stream.CopyToAsync(Stream.Null);
    }
}
