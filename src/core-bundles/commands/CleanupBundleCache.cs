using System.Collections;
using vrk.core.bundles.cache;
using vrk.core.data;

namespace vrk.core.bundles.commands;

/// <summary>
/// Deletes from this device what the manifests have no use for: first bundles that nobody has needed for long or whose
/// content is another now, then those that are gone. So it also puts right what an update left that was broken off.
/// </summary>
public sealed class CleanupBundleCache(IReadOnlyList<AssetBundleManifest> manifests, IReadOnlyList<SerializedAssetBundleDescriptor> expired)
    : Command, IHasProgress
{
    private const string ownFolder = "__info";

    private int numberOfBundlesToDelete;
    private int numberOfBundlesDeleted;

    /// <summary>
    /// <see cref="PreloadBundleStates.VerifyingBundleCache"/> while bundles go that may have to be downloaded again,
    /// <see cref="PreloadBundleStates.CleaningBundleCache"/> while the rest goes. Neither if all can stay: players needn't
    /// hear of it then.
    /// </summary>
    public PreloadBundleStates State { get; private set; }

    public float Progress => numberOfBundlesToDelete == 0 ? 0 : Volatile.Read(ref numberOfBundlesDeleted) / (float)numberOfBundlesToDelete;

    public float GetPercent() => Progress;

    protected override IEnumerator execute()
    {
        var looking = Task.Run(findOutdated);

        while (!looking.IsCompleted)
        {
            yield return null;
        }

        var (changed, stale) = looking.FinishedResult();
        numberOfBundlesToDelete = expired.Count + changed.Count + stale.Count;

        if (numberOfBundlesToDelete == 0)
        {
            yield break;
        }

        State = PreloadBundleStates.VerifyingBundleCache;

        foreach (var step in delete([.. expired.Select(static bundle => bundle.CacheName)], "Expired Bundles"))
        {
            yield return step;
        }

        foreach (var step in delete(changed, "CRC Mismatched Bundles"))
        {
            yield return step;
        }

        State = PreloadBundleStates.CleaningBundleCache;

        foreach (var step in delete(stale, "StaleBundles"))
        {
            yield return step;
        }
    }

    /// <summary>The names of bundles with other content than the manifests say, and of those that no manifest has.</summary>
    private (List<string> Changed, List<string> Stale) findOutdated()
    {
        var bundles = new Dictionary<string, long>();

        foreach (var bundle in manifests.SelectMany(static manifest => manifest.bundles))
        {
            bundles[bundle.CacheName] = bundle.crc;
        }

        var (changed, stale) = (new List<string>(), new List<string>());

        try
        {
            foreach (var name in Directory.EnumerateDirectories(BundleCache.CacheLocation).Select(static folder => Path.GetFileName(folder)))
            {
                if (!bundles.TryGetValue(name, out var checksum))
                {
                    stale.Add(name);
                }
                else if (BundleCache.GetChecksum(name) is { } present && present != checksum)
                {
                    // One that isn't whole stays: another game may be about to store it, and whoever needs it downloads it anew.
                    changed.Add(name);
                }
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Caught exception trying to get bundle cache directories:\n{failure.Message}");
        }

        stale.Remove(ownFolder);
        return (changed, stale);
    }

    /// <summary>Deletes on another thread, so that no frame waits for the disk.</summary>
    private IEnumerator delete(List<string> names, string label)
    {
        if (names.Count == 0)
        {
            yield break;
        }

        using var end = new CancellationTokenSource();

        try
        {
            var deleting = Task.Run(() => deleteAll(names, label, end.Token), CancellationToken.None);

            while (!deleting.IsCompleted)
            {
                yield return null;
            }
        }
        finally
        {
            end.Cancel();
        }
    }

    private void deleteAll(List<string> names, string label, CancellationToken end)
    {
        foreach (var name in names)
        {
            if (end.IsCancellationRequested)
            {
                return;
            }

            if (!BundleCache.ClearCachedVersion(name))
            {
                Log.Warning($"{label}: Unable to clear cached version from {name}.");
            }

            Interlocked.Increment(ref numberOfBundlesDeleted);
        }
    }
}
