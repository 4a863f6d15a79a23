using vrk.core.fileio;
using vrk.core.sqlite;
using vrk.engine.content;
using vrk.engine.storage;

namespace vrk.core.bundles.cache;

/// <summary>The bundles that are kept on this device, and when each was last needed.</summary>
public static class BundleCache
{
    private const string defaultName = "bundleCache";

    private static readonly PerGame<State> state = new(static () => new State());

    /// <summary>The folder that holds a folder for each bundle.</summary>
    public static string CacheLocation => Folder.Location;

    /// <inheritdoc cref="BundleFolder.ExpirationDelay"/>
    public static long ExpirationDelay => BundleFolder.ExpirationDelay;

    internal static BundleFolder Folder => state.Value.Folder;

    internal static bool IsOpen => openDatabase is not null;

    private static BundleCacheDB? openDatabase => state.Value.Database is { Initialized: true } database ? database : null;

    /// <summary>Opens the folder and the database of an environment. The editor's and that without a name share theirs.</summary>
    public static void InitCache(string? environment)
    {
        var cacheName = environment is null or "" or "Editor" ? defaultName : $"{defaultName}_{environment}";
        var cache = state.Value;
        cache.Folder = new BundleFolder(Paths.AppDataPath(cacheName));
        Directory.CreateDirectory(CacheLocation);
        cache.Database = new BundleCacheDB();
        cache.Database.InitWithIntegrityCheck(new BundleCacheDBConfig(cacheName), useExclusiveMode: true, readOnly: false);
    }

    public static void CloseCacheDB() => state.Value.Database?.Close(cleanUpManagedReferences: true);

    /// <summary>Where a bundle is kept.</summary>
    /// <param name="bundleNamePath">The file's name without the ending.</param>
    /// <exception cref="ArgumentException">It is no plain name.</exception>
    public static string GetOnDiskPath(string bundleNamePath) => Folder.FileOf(bundleNamePath);

    /// <summary>
    /// The checksum of the bundle that is kept under a name; null if there is none. It differs from the manifest's if the
    /// bundle is out of date.
    /// </summary>
    public static uint? GetChecksum(string bundleName) => Folder.ChecksumOf(bundleName);

    /// <summary>When the bundles were last needed, by the names that they are kept under.</summary>
    public static Dictionary<string, long> GetUsageTimestamps()
    {
        if (openDatabase is not { } database)
        {
            Log.Error("Can't get bundle cache usage timestamps before the DB has been initialized.");
            return [];
        }

        var timestamps = database.GetUsageTimestamps(out var result);
        report(result, "SQL error occurred while getting bundle cache usage timestamps");
        return timestamps;
    }

    /// <param name="bundles">The bundles that are needed.</param>
    /// <param name="timestamp">Since when, in seconds since the beginning of 1970.</param>
    public static void MarkAsUsed(IEnumerable<SerializedAssetBundleDescriptor> bundles, long timestamp)
    {
        if (openDatabase is not { } database)
        {
            Log.Error("Can't update bundle cache usage timestamps before the DB has been initialized.");
            return;
        }

        if (!database.BeginTransaction())
        {
            Log.Error("Failed to begin DB transaction while updating bundle cache usage timestamps.");
            return;
        }

        var timestamps = bundles.Select(static bundle => bundle.CacheName).Distinct().ToDictionary(static name => name, _ => timestamp);
        report(database.SetUsageTimestamps(timestamps), "SQL error occured while setting bundle cache timestamps");
        database.EndTransaction();
    }

    /// <param name="bundleNames">The names that the bundles are kept under.</param>
    public static void RemoveUsageTimestamps(IEnumerable<string> bundleNames)
    {
        if (openDatabase is not { } database)
        {
            Log.Error("Can't remove bundle cache usage timestamps before the DB has been initialized.");
            return;
        }

        if (!database.BeginTransaction())
        {
            Log.Error("Failed to begin DB transaction while removing bundle cache usage timestamps.");
            return;
        }

        report(database.RemoveUsageTimestamps(bundleNames), "SQL error occurred while removing bundle cache usage timestamps");
        database.EndTransaction();
    }

    /// <summary>Deletes a bundle.</summary>
    /// <param name="bundleName">The name that it is kept under.</param>
    /// <returns>False if it is still there.</returns>
    public static bool ClearCachedVersion(string bundleName)
    {
        if (!BundleFolder.IsPlainName(bundleName))
        {
            Log.Warning($"Failed to remove {bundleName} from cache");
            return false;
        }

        try
        {
            Folder.Delete(bundleName);
            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"Exception on ClearAllCachedVersions for {bundleName}: {failure}");
            return false;
        }
    }

    public static bool ClearCachedVersion(AssetBundleRequest request) =>
        ClearCachedVersion(SerializedAssetBundleDescriptor.CacheNameOf(request.Descriptor.name));

    /// <summary>Deletes all bundles.</summary>
    public static void CleanCache() => Folder.Clear();

    public static IEnumerable<string> GetCachedFiles() => Directory.EnumerateFiles(CacheLocation);

    /// <summary>
    /// Opens the bundle of a request, from where it is kept or from what ships with the program. Where that can't be read, the
    /// request holds the error.
    /// </summary>
    public static void LoadFromCache(AssetBundleRequest request, bool verbose)
    {
        var path = request.IsPrecached ? request.URL : request.Descriptor.CacheLocation;

        try
        {
            // A file that was cut off ships with no program that was installed whole.
            if (request.IsPrecached && new FileInfo(path).Length != request.Descriptor.s)
            {
                return;
            }

            request.AssetBundle = AssetBundle.Open(path);

            if (verbose)
            {
                Log.Info($"Loading {(request.IsPrecached ? "precached" : "cached")} file : {path}");
            }
        }
        catch (Exception failure)
        {
            request.SetError(-1, failure);
        }
    }

    private static void report(SQLite3.Result result, string problem)
    {
        if (!SQLite3.IsSuccess(result))
        {
            Log.Error($"{problem}: {result}.");
        }
    }

    private sealed class State : IDisposable
    {
        public BundleFolder Folder = new(Paths.AppDataPath(defaultName));
        public BundleCacheDB? Database;

        public void Dispose() => Database?.Dispose();
    }
}
