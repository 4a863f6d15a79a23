namespace vrk.core.bundles.cache;

/// <summary>A bundle on its way, and since when nothing more of it has come.</summary>
public sealed class BundleDownload(AssetBundleRequest request, BundleWebRequest webRequest)
{
    /// <summary>After so many seconds of silence there is no more hope.</summary>
    public const double TIMEOUT = 10;

    private long previousBytes;
    private double lastByteChange = Time.Unscaled;

    public AssetBundleRequest Request => request;

    public BundleWebRequest WebRequest => webRequest;

    public bool IsTimedOut => Time.Unscaled - lastByteChange >= TIMEOUT;

    /// <summary>Called once per frame.</summary>
    public void UpdateProgress()
    {
        if (webRequest.DownloadedBytes is var bytes && bytes != previousBytes)
        {
            previousBytes = bytes;
            request.Progress = webRequest.DownloadProgress;
            lastByteChange = Time.Unscaled;
        }
    }
}
