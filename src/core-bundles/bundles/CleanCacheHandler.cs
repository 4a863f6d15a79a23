using vrk.core.client;
using vrk.core.Z4bundles.bundlemanager;

namespace vrk.z4bundles.bundles;

/// <summary>Deletes all downloaded bundles as soon as it is there, and quits, so that the next start downloads them anew.</summary>
public sealed class CleanCacheHandler : Component
{
    protected override void OnStarted()
    {
        Finder.TryFind<BundleManager>().DestroyNow();
        BundleCache.CleanCache();
        ExitApplicationControl.GlobalForceQuit();
    }
}
