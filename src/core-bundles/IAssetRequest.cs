namespace vrk.core.bundles;

/// <summary>A request for something out of a bundle.</summary>
public interface IAssetRequest<out T>
    where T : class
{
    AssetRequestStates State { get; }

    /// <summary>Null unless it is loaded.</summary>
    T? Asset { get; }
}
