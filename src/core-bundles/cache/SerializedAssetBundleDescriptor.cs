namespace vrk.core.bundles.cache;

/// <summary>A bundle as a manifest lists it, and what follows from that when the manifest is installed.</summary>
public sealed class SerializedAssetBundleDescriptor
{
    /// <summary>The ending of bundle files.</summary>
    public const string Extension = ".korrin3d";

    /// <summary>The file's size in bytes.</summary>
    [JsonName("s")]
    public long s { get; set; }

    /// <summary>The file's checksum, which fits 32 bits.</summary>
    [JsonName("crc")]
    public long crc { get; set; }

    /// <summary>The file's name: what the bundle is called in all its versions, "_", the version and the ending.</summary>
    [JsonName("name")]
    public string name { get; set; } = "";

    [JsonName("as")]
    public Asset[]? @as { get; set; }

    public int UniqueID { get; private set; }

    public string WebLocation { get; private set; } = "";

    /// <summary>Where the file would lie if it shipped with the program.</summary>
    public string? FileLocation { get; private set; }

    public bool PrecacheOnDisk { get; private set; }

    /// <summary>The file's name without the ending, under which a downloaded bundle is kept.</summary>
    public string CacheName { get; private set; } = "";

    public string CacheLocation { get; private set; } = "";

    /// <summary>The name of a bundle's file without the ending.</summary>
    public static string CacheNameOf(string name) => name[..^Math.Min(Extension.Length, name.Length)];

    /// <summary>Works out where the bundle is found.</summary>
    /// <param name="precacheFolder">The folder, with its separator, of the bundles that ship with the program.</param>
    /// <param name="urlPath">The branch's address, which ends with "/".</param>
    /// <param name="id">The bundle's unique ID.</param>
    /// <param name="localCache">The paths of all bundles that ship with the program.</param>
    /// <exception cref="ArgumentException">The name would lead out of the folder that downloaded bundles are kept in.</exception>
    public void PreProcess(string? precacheFolder, string urlPath, int id, IReadOnlySet<string> localCache)
    {
        CacheName = CacheNameOf(name);
        CacheLocation = BundleCache.GetOnDiskPath(CacheName);
        UniqueID = id;
        WebLocation = urlPath + name;

        if (!string.IsNullOrEmpty(precacheFolder))
        {
            FileLocation = precacheFolder + name;
            PrecacheOnDisk = localCache.Contains(FileLocation);
        }
    }

    public override string ToString() => name;

    public sealed class Asset
    {
        /// <summary>The name that it is asked for by.</summary>
        [JsonName("a")]
        public string a { get; set; } = "";

        /// <summary>The names of the other bundles that it needs itself; null for none.</summary>
        [JsonName("d")]
        public string[]? d { get; set; }
    }
}
