using System.Collections;

namespace vrk.core.bundles.caching;

/// <summary>Holds something out of a bundle for an owner, who is the tracker that the reference stands for.</summary>
public interface IAssetReference : IReferenceTracker
{
    /// <summary>Null until it is loaded, and once the owner is gone.</summary>
    object? Asset { get; }

    /// <summary>Loads once. The task ends when the asset is there or can't be had, and at the latest with its owner.</summary>
    /// <param name="assetName">The asset's name.</param>
    /// <param name="descriptor">The bundle that it is in.</param>
    /// <param name="errorIfAsync">Whether the log says so if the asset isn't there after the first step.</param>
    /// <exception cref="InvalidOperationException">In the first step, if something was loaded already or the owner is gone.</exception>
    IEnumerator Load(AssetName assetName, AssetBundleDescriptor descriptor, bool errorIfAsync);
}

/// <inheritdoc/>
public interface IAssetReference<out T> : IAssetReference
    where T : class
{
    /// <inheritdoc cref="IAssetReference.Asset"/>
    new T? Asset { get; }
}

/// <inheritdoc/>
public interface ISpriteReference : IAssetReference<engine.drawing.Picture>;

/// <inheritdoc/>
/// <remarks>The asset is the name that the scene is loaded by.</remarks>
public interface ISceneReference : IAssetReference<string>;

/// <inheritdoc/>
public interface IDisposableAssetReference : IAssetReference
{
    /// <summary>Lets go of what is held, or of the load that is under way.</summary>
    void Dispose();
}
