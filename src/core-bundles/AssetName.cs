namespace vrk.core.bundles;

/// <summary>The lower-cased name of an asset, and that of the larger one which it is a part of, if any.</summary>
public readonly record struct AssetName(string Name, string? BaseName = null)
{
    public string Name { get; } = Name.ToLower(TextLocalization.EnglishCulture);

    public string? BaseName { get; } = BaseName?.ToLower(TextLocalization.EnglishCulture);

    /// <summary>What bundles are asked for.</summary>
    public string RequestName => BaseName ?? Name;

    public override string ToString() => RequestName;
}
