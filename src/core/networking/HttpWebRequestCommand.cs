using System.Collections;
using System.Net;
using vrk.core.commands;

namespace vrk.core.networking;

/// <summary>Gets something from a web server and copies it, in the background, to a stream that the caller supplies.</summary>
/// <param name="url">The absolute address.</param>
/// <param name="streamFactory">
/// Gets the answer's body and its announced length, 0 if there is none, on another thread. It returns the stream to copy to,
/// which the caller closes, or null for none.
/// </param>
/// <param name="requestInit">Adjusts the request before it is sent.</param>
/// <param name="remoteCallback">Decides which servers to trust, if not those that the system trusts.</param>
/// <param name="bufferSize">How many bytes are copied at once.</param>
public class HttpWebRequestCommand(
    string url,
    Func<Stream, long, Stream?> streamFactory,
    Action<HttpRequestMessage>? requestInit = null,
    CertificateValidator? remoteCallback = null,
    int bufferSize = 4096) : Command, IReceivesInterrupt
{
    /// <summary>How long the server may stay silent, in milliseconds.</summary>
    private const int TIMEOUT = 30000;

    private readonly DownloadRate rate = new();
    private CancellationTokenSource? end;
    private volatile float progress;

    /// <summary>Null without an answer.</summary>
    public HttpStatusCode? StatusCode { get; private set; }

    /// <summary>What went wrong.</summary>
    public Exception? Exception { get; private set; }

    /// <summary>From 0 to 1; 0 while the length is not known.</summary>
    public float Progress => progress;

    /// <summary>Whether the whole body was copied.</summary>
    public bool Succeeded { get; private set; }

    /// <summary>Those of a successful answer, by names whose letter case doesn't matter.</summary>
    public IReadOnlyDictionary<string, string>? ResponseHeaders { get; private set; }

    /// <inheritdoc cref="DownloadRate.Average"/>
    public int AverageBytesReadPerSecond => rate.Average;

    /// <summary>Stops copying.</summary>
    public virtual void Interrupted() => end?.Cancel();

    /// <summary>Ends up in error reports, so it doesn't tell the query.</summary>
    public override string ToString() => $"{base.ToString()} : {url.Split('?')[0]}";

    protected override IEnumerator execute()
    {
        using var own = remoteCallback is null ? null : WebClients.Make(remoteCallback);
        using var limit = end = new CancellationTokenSource();
        var client = own ?? WebClients.Standard;
        var request = new HttpRequestMessage(HttpMethod.Get, url);
        requestInit?.Invoke(request);

        try
        {
            var working = Task.Run(() => run(client, request, limit), CancellationToken.None);

            while (!working.IsCompleted)
            {
                yield return null;
            }
        }
        finally
        {
            end = null;
            limit.Cancel();
        }
    }

    private async Task run(HttpClient client, HttpRequestMessage request, CancellationTokenSource limit)
    {
        try
        {
            using (request)
            {
                limit.CancelAfter(TIMEOUT);
                using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
                StatusCode = answer.StatusCode;
                answer.EnsureSuccessStatusCode();
                ResponseHeaders = WebClients.HeadersOf(answer);
                await using var body = await answer.Content.ReadAsStreamAsync(limit.Token);
                Succeeded = await copy(body, answer.Content.Headers.ContentLength, limit);
            }
        }
        catch (Exception failure)
        {
            Exception = failure;
        }
    }

    /// <returns>Whether all of it has come.</returns>
    private async Task<bool> copy(Stream body, long? length, CancellationTokenSource limit)
    {
        if (streamFactory(body, length ?? 0) is not { } output)
        {
            if (length != 0)
            {
                Log.Warning("HttpWebRequestCommand: Ignoring response stream as a null stream was returned from factory");
            }

            return length == 0;
        }

        var present = output.Position;
        var buffer = new byte[bufferSize];
        var copied = 0L;

        while (await body.ReadAsync(buffer, limit.Token) is > 0 and var count)
        {
            limit.CancelAfter(TIMEOUT);
            await output.WriteAsync(buffer.AsMemory(0, count), limit.Token);
            copied += count;
            rate.Add(count);
            progress = length is > 0 ? Math.Min((copied + present) / (float)(length.Value + present), 1) : 0;
        }

        await output.FlushAsync(limit.Token);
        progress = 1;
        return length is null || copied == length;
    }
}
