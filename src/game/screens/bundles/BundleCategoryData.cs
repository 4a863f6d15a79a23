namespace vantrel.bundles;

/// <summary>What the download screen fetches.</summary>
/// <param name="category">One of the categories of content; empty for all there is.</param>
public sealed class BundleCategoryData(string category) : DataComponent
{
    /// <summary>The context object with which a player is sent to the download screen. It also has <see cref="PreviousSceneData"/>.</summary>
    public const string Context = "bundleLoading";

    public string Category { get; } = category;
}
