namespace vrk.core.bundles.cache;

/// <summary>What the player waits for while the content is brought up to date.</summary>
public enum PreloadBundleStates
{
    Initializing = 0,
    DownloadingManifest = 100,
    VerifyingBundleCache = 200,
    CleaningBundleCache = 300,
    DownloadingBundles = 400,
}
