using System.Collections;

namespace vrk.core.bundles;

/// <summary>Has a copy of a template out of a bundle, from when it is asked for one until it is told to let it go.</summary>
public sealed class BundledPrefabInstantiator : Component
{
    [Authored]
    private string assetPath = "";

    private StepTask? instantiating;

    /// <summary>The copy; null while there is none.</summary>
    public SceneObject? Instance { get; private set; }

    public bool Instantiated => Instance.Exists() && !Instance.MarkedForDestruction;

    private bool isBusy => instantiating is { IsEnded: false };

    /// <summary>Asks for a copy, unless there is one or one is on its way.</summary>
    public IEnumerator Instantiate()
    {
        if (!Instantiated && !isBusy)
        {
            instantiating = StartTask(instantiate());
        }

        yield break;
    }

    /// <summary>For scene events.</summary>
    public void Event_Instantiate() => StartTask(Instantiate());

    /// <summary>Destroys the copy, also one that is on its way.</summary>
    public void DestroyInstance() => StartTask(destroy());

    private IEnumerator instantiate()
    {
        var loader = new BundledPrefabLoader<Transform>(Transform, worldSpace: false, zero: false);

        foreach (var step in loader.LoadAndWait(assetPath))
        {
            yield return step;
        }

        Instance = loader.Asset.Exists() ? loader.Asset.Object : null;
    }

    private IEnumerator destroy()
    {
        while (isBusy)
        {
            yield return null;
        }

        GameObjectUtil.Destroy(Instance);
        Instance = null;
    }
}
