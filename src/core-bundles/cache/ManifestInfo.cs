namespace vrk.core.bundles.cache;

/// <summary>Which manifest the host has, and where this device keeps its copy.</summary>
/// <param name="VersionFile">The copy's version, below the player's data folder.</param>
/// <param name="File">The copy, below the player's data folder.</param>
/// <param name="Version">The version on the host.</param>
public readonly record struct ManifestInfo(string VersionFile, string File, int Version);
