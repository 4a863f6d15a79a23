/*
 * Throws at the first fault in a parsed manifest and leaves the manifest unchanged. ManifestCopy
 * runs it on downloaded and kept copies alike. One pass checks bundles and gathers their names,
 * then another checks assets against those.
 */
using vrk.engine.storage;

namespace vrk.core.bundles.cache;

/// <summary>Finds out about a bad manifest before anything is done with it.</summary>
internal static class ManifestCheck
{
    /// <exception cref="InvalidDataException">The manifest cannot be installed.</exception>
    public static void Demand(AssetBundleManifest manifest)
    {
        // A null entry counts as nameless, so the loops below can use each bundle's name
        // unchecked.
        if (manifest.bundles is null || manifest.bundles.Any(static bundle => bundle?.name is null))
        {
            throw new InvalidDataException("There are no bundles, or one has no name.");
        }

        var names = new HashSet<string>(manifest.bundles.Length);

        foreach (var bundle in manifest.bundles)
        {
            names.Add(bundle.name);

            // The second test sees "cards_12" for "cards_12.korrin3d", because downloads are kept
            // under that shorter name.
            if (!bundle.name.Contains('_') || !BundleFolder.IsPlainName(SerializedAssetBundleDescriptor.CacheNameOf(bundle.name)))
            {
                throw new InvalidDataException($"\"{bundle.name}\" is no name for a bundle.");
            }

            if (bundle.crc is < 0 or > uint.MaxValue)
            {
                throw new InvalidDataException($"The checksum of {bundle.name} does not fit 32 bits.");
            }
        }

        // Waits for the full set of names, since a dependency may be listed after the bundle that
        // needs it.
        foreach (var bundle in manifest.bundles)
        {
            foreach (var asset in bundle.@as ?? [])
            {
                if (asset?.a is null)
                {
                    throw new InvalidDataException($"An asset in {bundle.name} has no name.");
                }

                foreach (var dependency in asset.d ?? [])
                {
                    if (!names.Contains(dependency))
                    {
                        throw new InvalidDataException($"{asset.a} in {bundle.name} needs {dependency}, which is not in the manifest.");
                    }
                }
            }
        }
    }
}
