using vrk.engine.content;

namespace vrk.core.loader;

/// <summary>Tells what a source calls the things that the game asks for.</summary>
public abstract class AssetNameFormatter : Asset
{
    /// <returns>Null if the source has nothing of that name.</returns>
    public abstract string? Format(string asset, Type assetType);
}
