using vrk.core.binding.instantiation;
using vrk.core.device;

namespace vrk.core.platform;

/// <summary>Keeps one copy of the template for this kind of device below its object, or of that for the default kind.</summary>
/// <typeparam name="T">What is known of a template.</typeparam>
public abstract class PlatformDependentInstantiator<T> : Component, ITriggeredInstantiator
    where T : PlatformDependentPrefab
{
    [Authored]
    private List<T> platformPrefabs = [];

    [Authored]
    private bool createInAwake;

    private SceneObject? instance;

    public bool Instantiated => instance.Exists() && !instance.MarkedForDestruction;

    /// <exception cref="KeyNotFoundException">The scene has nothing for this kind of device.</exception>
    public SceneObject? Instantiate()
    {
        var wanted = platformPrefabs.ForThisDevice()
            ?? throw new KeyNotFoundException($"No prefab in {Engine.Current.Scenes.Current.Name} for {PlatformUtil.CurrentPlatformAsString} defined! GameObject: {Name}");

        return Instantiated ? instance : instance = wanted.Instantiate(Transform);
    }

    public TPart? Instantiate<TPart>()
        where TPart : class => Instantiate() is var copy && copy.Exists() ? copy.GetComponent<TPart>() : null;

    /// <summary>For scene events.</summary>
    public void Event_Instantiate() => Instantiate();

    /// <summary>Destroys the copy as it is, without <see cref="cleanupInstance"/>.</summary>
    public void ClearInstance()
    {
        GameObjectUtil.Destroy(instance);
        instance = null;
    }

    public void DestroyInstance()
    {
        if (Instantiated)
        {
            cleanupInstance(instance!);
            ClearInstance();
        }
    }

    protected override void OnCreated()
    {
        if (createInAwake)
        {
            Instantiate();
        }
    }

    protected virtual void cleanupInstance(SceneObject destroyed)
    {
    }
}

/// <inheritdoc/>
public sealed class PlatformDependentTransformInstantiator : PlatformDependentInstantiator<PlatformDependentPrefab>;

/// <inheritdoc/>
public sealed class PlatformDependentRectTransformInstantiator : PlatformDependentInstantiator<PlatformDependentRectTransformPrefab>;
