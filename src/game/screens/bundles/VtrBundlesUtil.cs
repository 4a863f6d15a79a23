using vantrel.platform;

namespace vantrel.bundles;

public static class VtrBundlesUtil
{
    private const int bytesInMB = 1_000_000;

    /// <summary>How many bundles stay open that nothing uses: on a desktop there is memory for nearly all.</summary>
    public static int RecommendedLRUCacheSize => 600;

    /// <summary>Whether the player's phone company may charge for a download.</summary>
    public static bool ShouldShowCarrierWarning => VantrelPlatformUtil.CurrentPlatformIsMobile && Engine.Current.Host.Machine.Facts.IsOnCarrierNetwork;

    /// <summary>The room that is left where bundles are stored; null if nobody knows.</summary>
    public static long? GetFreeDiskSpaceForBundlesInMB() => Engine.Current.Host.FreeSpace / bytesInMB;

    public static long ConvertBytesToMB(long bytes) => bytes / bytesInMB;
}
