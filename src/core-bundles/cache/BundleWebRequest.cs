using System.Globalization;
using System.Net;
using System.Net.Http.Headers;
using vrk.core.errors;
using vrk.core.networking;
using vrk.engine.storage;

namespace vrk.core.bundles.cache;

/// <summary>Downloads a bundle to this device on other threads, while the main thread looks at how far it has come.</summary>
public sealed class BundleWebRequest : IDisposable
{
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(1);

    private readonly CancellationTokenSource end = new();
    private readonly TimeProvider time = Engine.Current.Host.Patience;
    private readonly Task work;
    private readonly long length;
    private long knownBytes;
    private long downloadedBytes;

    /// <param name="request">What to download.</param>
    /// <param name="folder">Where it goes.</param>
    public BundleWebRequest(AssetBundleRequest request, BundleFolder folder)
    {
        var client = WebClients.Standard;
        var (url, name, checksum) = (request.URL, SerializedAssetBundleDescriptor.CacheNameOf(request.Descriptor.name), request.crc);
        length = request.Descriptor.s;
        var token = end.Token;
        work = Task.Run(() => run(client, url, folder, name, checksum, token));
    }

    public bool IsDone => work.IsCompleted;

    /// <summary>By this request. Another one may have brought the beginning.</summary>
    public long DownloadedBytes => Volatile.Read(ref downloadedBytes);

    /// <summary>From 0 to 1.</summary>
    public float DownloadProgress => length > 0 ? Math.Min((Volatile.Read(ref knownBytes) + DownloadedBytes) / (float)length, 1) : 0;

    /// <summary>The HTTP status; 0 without an answer.</summary>
    public int ResponseCode { get; private set; }

    /// <summary>What went wrong; null if the bundle is there.</summary>
    public string? Error { get; private set; }

    /// <summary>Whether that was a full disk.</summary>
    public bool IsOutOfDisk { get; private set; }

    /// <summary>Whether the next request can do better: the line was lost, or what an earlier one had brought was no good, and is gone now.</summary>
    public bool IsBrokenOff { get; private set; }

    /// <summary>Has a download end soon that has not come to its end.</summary>
    public void GiveUp() => end.Cancel();

    public void Dispose()
    {
        GiveUp();
        end.Dispose();
    }

    private async Task run(HttpClient client, string url, BundleFolder folder, string name, uint checksum, CancellationToken end)
    {
        HttpResponseMessage? answer = null;

        try
        {
            await folder.Store(name, open, checksum, receive, end).ConfigureAwait(false);
        }
        catch (Exception failure)
        {
            IsOutOfDisk = ExceptionUtil.IsOutOfDiskError(failure);
            IsBrokenOff = failure switch
            {
                OperationCanceledException => true,
                InvalidDataException => knownBytes > 0,
                IOException => DownloadedBytes > 0 && !IsOutOfDisk,
                _ => false,
            };
            Error ??= failure.Message;
        }
        finally
        {
            answer?.Dispose();
        }

        async Task<Stream> open(long from)
        {
            Volatile.Write(ref knownBytes, from);

            if (from > 0 && from == length)
            {
                return Stream.Null;
            }

            answer = await ask(from).ConfigureAwait(false);
            ResponseCode = (int)answer.StatusCode;
            var body = await answer.Content.ReadAsStreamAsync(end).ConfigureAwait(false);

            if (answer.StatusCode == (from > 0 ? HttpStatusCode.PartialContent : HttpStatusCode.OK))
            {
                return body;
            }

            Error = string.Create(CultureInfo.InvariantCulture, $"{ResponseCode} {answer.ReasonPhrase}");

            // Whether the server had anything to say tells one kind of failure from another.
            receive(await body.ReadAsync(new byte[1], end).ConfigureAwait(false));

            // A host that can't go on with the file has to begin anew. Other troubles pass.
            throw answer.IsSuccessStatusCode || answer.StatusCode == HttpStatusCode.RequestedRangeNotSatisfiable
                ? new InvalidDataException(Error)
                : new HttpRequestException(Error);
        }

        async Task<HttpResponseMessage> ask(long from)
        {
            while (true)
            {
                using var request = new HttpRequestMessage(HttpMethod.Get, url);
                request.Headers.Range = from > 0 ? new RangeHeaderValue(from, null) : null;

                try
                {
                    return await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, end).ConfigureAwait(false);
                }
                catch (HttpRequestException) when (from > 0)
                {
                    // Where something has come from already, the line is broken for a while. Whoever waits for it says for how long.
                    await Task.Delay(pause, time, end).ConfigureAwait(false);
                }
            }
        }
    }

    private void receive(int count) => Volatile.Write(ref downloadedBytes, downloadedBytes + count);
}
