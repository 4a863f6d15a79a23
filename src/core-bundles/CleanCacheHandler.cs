using vrk.core.application;
using vrk.core.bundles.cache;

namespace vrk.core.bundles;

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
