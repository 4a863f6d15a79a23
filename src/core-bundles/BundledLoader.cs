using System.Collections;
using vrk.core.bundles.caching;

namespace vrk.core.bundles;

/// <summary>
/// Loads something out of a bundle for an owner. What is on this device is there when the call returns; for the rest the state
/// tells how far it is. Each loader loads one thing: what comes later than the next call is dropped.
/// </summary>
public abstract class BundledLoader(Action? stateChangedCallback) : VersionedModel
{
    private readonly BundleManager bundleManager = Finder.FindOrThrow<BundleManager>();
    private InterruptableCommand? load;
    private IAssetReference? assetReference;
    private States previousState;
    private object? previousAsset;

    public enum States
    {
        UNINITIALIZED = 0,
        Loading = 1,
        Loaded = 2,
        Error = 3,
    }

    public States State { get; private set; }

    /// <summary>What was loaded.</summary>
    private protected object? Found { get; private set; }

    /// <param name="assetName">What to load.</param>
    /// <param name="forceNonSync">Whether other frames may pass before even what is on this device is there.</param>
    public virtual void Load(AssetName assetName, bool forceNonSync)
    {
        if (begin(assetName, forceNonSync) is { } command)
        {
            CommandUtil.Execute(command);
        }
    }

    /// <summary>As <see cref="Load"/>, in the steps of whoever runs it.</summary>
    public virtual IEnumerator LoadAndWait(AssetName assetName, bool forceNonSync)
    {
        if (begin(assetName, forceNonSync) is { } command)
        {
            foreach (var step in command)
            {
                yield return step;
            }
        }
    }

    /// <summary>Drops what was loaded, or the load that is under way.</summary>
    public void Clear()
    {
        interrupt();
        show(States.Loaded, null);
    }

    private protected abstract IAssetReference makeReference(AssetCacheProvider provider);

    /// <summary>Makes of what the reference holds what the loader gives.</summary>
    private protected virtual object? assign(object? loaded) => loaded;

    /// <returns>What is still to be run; null if all is done.</returns>
    private InterruptableCommand? begin(AssetName assetName, bool forceNonSync)
    {
        Found = null;

        if (!bundleManager.Initialized)
        {
            Log.Error("Bundle manager is not initialized!");
            return null;
        }

        interrupt();

        if (bundleManager.GetBasicDescriptorForAsset(assetName.RequestName) is not { } descriptor)
        {
            Log.Error($"Asset not in manifest! {assetName.RequestName}");
            show(States.Error, null);
            return null;
        }

        if (assetReference?.StillAlive() != true)
        {
            assetReference = makeReference(Finder.FindOrThrow<AssetCacheProvider>());
        }

        var isHere = !forceNonSync && bundleManager.CanRequestAsSync(descriptor);
        load = steps(assetReference.Load(assetName, descriptor, errorIfAsync: isHere)).WithInterrupt();

        // Callers rely on it: what is here is there when they get control back.
        return isHere && !load.MoveNext() ? null : load;
    }

    private IEnumerator steps(IEnumerator loading)
    {
        foreach (var step in loading)
        {
            show(States.Loading, null);
            yield return step;
        }

        var found = assign(assetReference!.Asset);
        show(found.Exists() ? States.Loaded : States.Error, found);
    }

    private void interrupt()
    {
        load?.Interrupt();
        load = null;
    }

    private void show(States state, object? found)
    {
        State = state;
        Found = found;

        if (state == previousState && ReferenceEquals(found, previousAsset))
        {
            return;
        }

        previousState = state;
        previousAsset = found;
        markDirty();

        try
        {
            stateChangedCallback?.Invoke();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}
