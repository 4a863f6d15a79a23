namespace vantrel.bundles;

public static class VtrBundlesUtil
{
    /// <summary>How many bundles stay open that nothing uses: on a desktop there is memory for nearly all.</summary>
    public static int RecommendedLRUCacheSize => 600;
}
