using System.Collections;
using vrk.core.networking;

namespace vrk.core.bundles.commands;

/// <summary>
/// Asks the content host which bundles belong to a category. All of them do where the category is empty or the host doesn't
/// say.
/// </summary>
public sealed class GetBundlesFromCategory(string category) : Command
{
    private static readonly char[] lineEnds = ['\r', '\n'];

    private readonly BundleManager manager = Finder.FindOrThrow<BundleManager>();

    /// <summary>How the names of its bundles begin; null for all bundles.</summary>
    private string[]? names;

    /// <summary>Those that the manifests have which are installed by now.</summary>
    public List<AssetBundleDescriptor> BundlesToLoad
    {
        get
        {
            if (names is null)
            {
                return manager.GetBundlesNeededToDownload();
            }

            var found = new HashSet<AssetBundleDescriptor>();
            manager.GetDescriptorsForBundleLike(names, found);
            return [.. found];
        }
    }

    protected override IEnumerator execute()
    {
        if (category.Length == 0)
        {
            yield break;
        }

        var version = new HttpGetRequest($"{manager.VersionURL}bundlelists/categories.version{AssetRequester.Find().antiCacheMechanism}");

        foreach (var step in version)
        {
            yield return step;
        }

        if (!version.Response.Success)
        {
            yield break;
        }

        var list = new HttpGetRequest($"{manager.AssetURL}bundlelists/{category}_{version.Response.Text?.Trim()}.txt");

        foreach (var step in list)
        {
            yield return step;
        }

        if (list.Response.Success)
        {
            names = list.Response.Text?.Split(lineEnds, StringSplitOptions.RemoveEmptyEntries);
        }
    }
}
