namespace vrk.core.sqlite;

/// <summary>A row about one bundle, with its columns in this order.</summary>
public sealed class DatabaseBundleInfo
{
    public string? locale { get; set; }

    public int version { get; set; }

    public int alt_version { get; set; }

    public string? IV { get; set; }

    public string? BundleName { get; set; }
}
