using System.Globalization;
using vrk.core.bundles.cache;

namespace vrk.core.bundles;

/// <summary>A bundle of the installed manifests. There is one descriptor for each, until the next update makes new ones.</summary>
public sealed class AssetBundleDescriptor(SerializedAssetBundleDescriptor entry)
{
    /// <summary>The file's name on the host.</summary>
    public string name { get; } = entry.name;

    /// <summary>The file's size in bytes.</summary>
    public long s { get; } = entry.s;

    /// <summary>The file's checksum.</summary>
    public long crc { get; } = entry.crc;

    /// <summary>The same for all versions of a bundle, as long as the program runs.</summary>
    public int UniqueID { get; } = entry.UniqueID;

    public string WebLocation { get; } = entry.WebLocation;

    /// <summary>The file that ships with the program; null if the bundle has to be downloaded.</summary>
    public string? FileLocation { get; } = entry.PrecacheOnDisk ? entry.FileLocation : null;

    /// <summary>Where the file is kept once it was downloaded.</summary>
    public string CacheLocation { get; } = entry.CacheLocation;

    /// <summary>Whether the file that ships with the program is used. Cleared when that has turned out to be no good.</summary>
    public bool PrecacheOnDisk { get; set; } = entry.PrecacheOnDisk;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"name: {name}, UniqueID: {UniqueID}");
}
