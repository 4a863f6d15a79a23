using System.Collections;

namespace vrk.core.bundles.commands;

/// <summary>Finds out whether a category, with all that it needs, still has to be downloaded.</summary>
public sealed class DoesUserNeedToDownloadBundles(string category) : Command
{
    public bool DownloadRequired { get; private set; }

    protected override IEnumerator execute()
    {
        var listing = new GetBundlesFromCategory(category);

        foreach (var step in listing)
        {
            yield return step;
        }

        var manager = Finder.FindOrThrow<BundleManager>();
        var bundles = listing.BundlesToLoad;
        var needed = manager.GetDependenciesForBundles(bundles).Concat(bundles);
        DownloadRequired = manager.RemoveDownloadedBundles(needed) is { Count: > 0 };
    }
}
