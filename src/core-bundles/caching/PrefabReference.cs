using System.Collections;

namespace vrk.core.bundles.caching;

/// <summary>Copies a template, and holds what the copy is made of. The copy itself belongs to the scene.</summary>
/// <param name="transform">The copy's parent; null for the roots of the scene.</param>
/// <param name="worldSpace">Whether the copy is placed in the world, and not in its parent, as the template is.</param>
/// <param name="zero">Whether the copy is put at its parent's origin instead, with the parent's size.</param>
/// <param name="source">The owner; null for the copy itself.</param>
public sealed class PrefabReference<T>(Transform? transform, bool worldSpace, bool zero, IReferenceTracker? source)
    : AssetReference<T>(source ?? placeOf(transform))
    where T : class
{
    public override string GetSourceName() => source is null && !Asset.Exists() ? "" : base.GetSourceName();

    public override IEnumerator Load(AssetName assetName, AssetBundleDescriptor descriptor, bool errorIfAsync)
    {
        try
        {
            foreach (var step in base.Load(assetName, descriptor, errorIfAsync))
            {
                yield return step;
            }
        }
        finally
        {
            // Without a copy there is no owner whose end would be noticed.
            if (source is null && !Asset.Exists())
            {
                Dispose();
            }
        }
    }

    private protected override (object Asset, int InstanceID) take(BundledThingRequest request)
    {
        var template = ((IAssetRequest<T>)request).Asset!;
        var copy = transform.Exists() && zero
            ? GameObjectUtil.InstantiateAndZero(template, transform, autoMatchRectSizeDeltas: true)!
            : template.Copy(transform, worldSpace);
        var counted = (EngineObject)(object)copy;

        if (source is null)
        {
            Source = new ObjectTracker(counted);
        }

        return (copy, counted.InstanceID);
    }

    /// <summary>What matters until there is a copy.</summary>
    private static IReferenceTracker placeOf(Transform? parent) =>
#pragma warning disable VRK001 // A parent that is gone is no place, none at all is the whole scene.
        parent is null ? new BaseReferenceTracker("") : new ObjectTracker(parent);
#pragma warning restore VRK001
}
