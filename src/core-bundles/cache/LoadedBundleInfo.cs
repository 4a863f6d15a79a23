using System.Collections.ObjectModel;
using System.Globalization;

namespace vrk.core.bundles.cache;

/// <summary>Which versions of bundles ship with the program and which were downloaded, by name.</summary>
public sealed class LoadedBundleInfo : ReadOnlyCollection<LoadedBundleInfo.Entry>
{
    private LoadedBundleInfo(IList<Entry> entries)
        : base(entries)
    {
    }

    /// <param name="precached">The files that ship with the program.</param>
    /// <param name="loaded">The files that were downloaded.</param>
    /// <exception cref="ArgumentException">A file's name has no version.</exception>
    public static LoadedBundleInfo Parse(IEnumerable<string> precached, IEnumerable<string> loaded)
    {
        var entries = new SortedDictionary<string, Entry>(StringComparer.Ordinal);

        foreach (var (name, version) in precached.Select(parse))
        {
            entries[name] = entries.GetValueOrDefault(name) with { BundleName = name, PrecachedVersion = version };
        }

        foreach (var (name, version) in loaded.Select(parse))
        {
            entries[name] = entries.GetValueOrDefault(name) with { BundleName = name, LoadedVersion = version };
        }

        return new LoadedBundleInfo([.. entries.Values]);
    }

    /// <summary>Splits "cards_12.korrin3d" into the name and the version.</summary>
    private static (string Name, int Version) parse(string item)
    {
        var name = item.EndsWith(SerializedAssetBundleDescriptor.Extension, StringComparison.OrdinalIgnoreCase)
            ? SerializedAssetBundleDescriptor.CacheNameOf(item)
            : item;
        var start = name.AsSpan().TrimEnd("0123456789").Length;

        return int.TryParse(name.AsSpan(start), NumberStyles.None, CultureInfo.InvariantCulture, out var version)
            ? (name[..Math.Max(start - 1, 0)], version)
            : throw new ArgumentException($"{item} does not contain a version!");
    }

    public readonly record struct Entry(string BundleName, int? PrecachedVersion, int? LoadedVersion);
}
