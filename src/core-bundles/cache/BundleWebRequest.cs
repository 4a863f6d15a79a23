using System.Globalization;
using vrk.core.errors;
using vrk.core.networking;
using vrk.engine.storage;

namespace vrk.core.bundles.cache;

/// <summary>Downloads a bundle to this device on other threads, while the main thread looks at how far it has come.</summary>
public sealed class BundleWebRequest : IDisposable
{
    private readonly CancellationTokenSource end = new();
    private readonly Task work;
    private readonly long length;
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

    public long DownloadedBytes => Volatile.Read(ref downloadedBytes);

    /// <summary>From 0 to 1.</summary>
    public float DownloadProgress => length > 0 ? Math.Min(DownloadedBytes / (float)length, 1) : 0;

    /// <summary>The HTTP status; 0 without an answer.</summary>
    public int ResponseCode { get; private set; }

    /// <summary>What went wrong; null if the bundle is there.</summary>
    public string? Error { get; private set; }

    /// <summary>Whether that was a full disk.</summary>
    public bool IsOutOfDisk { get; private set; }

    /// <summary>Gives up a download that has not come to its end.</summary>
    public void Dispose()
    {
        end.Cancel();
        end.Dispose();
    }

    private async Task run(HttpClient client, string url, BundleFolder folder, string name, uint checksum, CancellationToken end)
    {
        try
        {
            using var answer = await client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, end).ConfigureAwait(false);
            ResponseCode = (int)answer.StatusCode;
            await using var body = await answer.Content.ReadAsStreamAsync(end).ConfigureAwait(false);

            if (answer.IsSuccessStatusCode)
            {
                await folder.Store(name, body, checksum, receive, end).ConfigureAwait(false);
            }
            else
            {
                Error = string.Create(CultureInfo.InvariantCulture, $"{ResponseCode} {answer.ReasonPhrase}");

                // Whether the server had anything to say tells one kind of failure from another.
                receive(await body.ReadAsync(new byte[1], end).ConfigureAwait(false));
            }
        }
        catch (Exception failure)
        {
            IsOutOfDisk = ExceptionUtil.IsOutOfDiskError(failure);
            Error ??= failure.Message;
        }
    }

    private void receive(int count) => Volatile.Write(ref downloadedBytes, downloadedBytes + count);
}
