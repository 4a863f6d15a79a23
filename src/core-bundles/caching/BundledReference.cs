using System.Collections;

namespace vrk.core.bundles.caching;

/// <summary>Runs the request for what it holds, and counts that from then on until it is disposed.</summary>
public abstract class BundledReference(IReferenceTracker? source) : IDisposableAssetReference
{
    private AssetRefCounter? counter;
    private int? instanceID;
    private bool disposed;

    public object? Asset { get; private set; }

    /// <summary>The owner; null until there is one.</summary>
    protected IReferenceTracker? Source { get; set; } = source;

    public virtual string GetSourceName() => Source?.GetSourceName() ?? "";

    public virtual bool StillAlive() => !disposed && Source?.StillAlive() != false;

    public virtual IEnumerator Load(AssetName assetName, AssetBundleDescriptor descriptor, bool errorIfAsync)
    {
        if (instanceID is not null || !StillAlive())
        {
            throw new InvalidOperationException($"{GetType().Name.Split('`')[0]} is not a valid state to load the asset!");
        }

        var requester = AssetRequester.Find();
        using var request = makeRequest(requester, assetName, descriptor);

        if (request is null)
        {
            yield break;
        }

        while (request.MoveNext())
        {
            if (errorIfAsync)
            {
                errorIfAsync = false;
                Log.Error($"Could not load {assetName.RequestName} in sync");
            }

            yield return request.Current;

            // The request lets go of the bundles.
            if (!StillAlive())
            {
                yield break;
            }
        }

        if (request.State == AssetRequestStates.Loaded)
        {
            (Asset, instanceID) = take(request);
            counter = requester.bundleManager.AssetTracker;
            count(counter, instanceID.Value, descriptor, assetName);
        }
    }

    public virtual void Dispose()
    {
        disposed = true;
        Asset = null;

        if (instanceID is { } counted)
        {
            instanceID = null;
            counter!.RemoveReference(counted);
        }
    }

    /// <returns>Null if there is nothing to ask for.</returns>
    private protected abstract BundledThingRequest? makeRequest(AssetRequester requester, AssetName assetName, AssetBundleDescriptor descriptor);

    /// <summary>Gets what was loaded, with the instance ID that it is counted by.</summary>
    private protected abstract (object Asset, int InstanceID) take(BundledThingRequest request);

    private protected virtual void count(AssetRefCounter counter, int instanceID, AssetBundleDescriptor descriptor, AssetName assetName) =>
        counter.AddReference(instanceID, descriptor, assetName);
}
