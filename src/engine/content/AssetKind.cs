namespace vrk.engine.content;

/// <summary>How files become assets of a class.</summary>
/// <param name="Type">The class.</param>
/// <param name="Endings">Of the files, with their dots, the preferred one first.</param>
/// <param name="Read">Makes the asset, on any thread.</param>
internal sealed record AssetKind(Type Type, string[] Endings, Func<byte[], Asset> Read);
