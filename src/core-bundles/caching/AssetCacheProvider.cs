namespace vrk.core.bundles.caching;

/// <summary>Holds everything that was taken out of bundles, and lets go of it in the frame in which its owner is gone.</summary>
public sealed class AssetCacheProvider : Component
{
    private readonly List<IDisposableAssetReference> requesters = [];

    /// <summary>What is held and for whom, for diagnostics.</summary>
    public IEnumerable<IAssetReference> RequesterData => requesters;

    public IAssetReference<T> GetReference<T>(IReferenceTracker source)
        where T : class => add(new AssetReference<T>(source));

    public ISpriteReference GetSpriteReference(IReferenceTracker source) => add(new SpriteReference(source));

    /// <inheritdoc cref="PrefabReference{T}"/>
    public IAssetReference<T> GetPrefabReference<T>(Transform? transform, bool worldSpace, bool zero, IReferenceTracker? refTracker)
        where T : class => add(new PrefabReference<T>(transform, worldSpace, zero, refTracker));

    public ISceneReference GetSceneReference(ManualReferenceTracker source) => add(new SceneReference(source));

    /// <summary>Lets go of everything.</summary>
    public void Cleanup()
    {
        foreach (var reference in requesters)
        {
            reference.Dispose();
        }

        requesters.Clear();
    }

    protected override void OnLateFrame()
    {
        for (var i = requesters.Count - 1; i >= 0; i--)
        {
            if (!requesters[i].StillAlive())
            {
                requesters[i].Dispose();
                requesters.RemoveAt(i);
            }
        }
    }

    protected override void OnDisabled() => Cleanup();

    private T add<T>(T reference)
        where T : IDisposableAssetReference
    {
        requesters.Add(reference);
        return reference;
    }
}
