using vrk.core.binding.instantiation;
using vrk.core.device;
using vrk.core.ui.lists;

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
            ?? throw new KeyNotFoundException(
                $"No prefab in {Engine.Current.Scenes.Current.Name} for {PlatformUtil.CurrentPlatformAsString} defined! GameObject: {Name}");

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

/// <summary>The template that one kind of device has. Without one nothing is made there.</summary>
public class PlatformDependentPrefab : ForPlatform
{
    [Authored]
    private SceneObject? prefab;

    /// <summary>Whether the copy goes to its parent's origin, wherever the template has its place.</summary>
    [Authored]
    private bool zeroOutTransform;

    /// <summary>The copy's place among its siblings; -1 for the last.</summary>
    [Authored]
    private int siblingIndex = -1;

    public SceneObject? Instantiate(Transform parent)
    {
        if (!prefab.Exists())
        {
            return null;
        }

        var copy = InstantiateUtil.Instantiate(prefab, parent, zeroOutTransform);

        if (siblingIndex >= 0)
        {
            copy.Transform.SiblingIndex = siblingIndex;
        }

        configure(copy);
        return copy;
    }

    protected virtual void configure(SceneObject created)
    {
    }
}

/// <inheritdoc/>
/// <remarks>On a canvas the copy fills its parent unless told otherwise.</remarks>
public sealed class PlatformDependentRectTransformPrefab : PlatformDependentPrefab
{
    [Authored]
    private Vector2 anchorMax = Vector2.One;

    [Authored]
    private Vector2 anchorMin;

    [Authored]
    private Vector2 offsetMax;

    [Authored]
    private Vector2 offsetMin;

    protected override void configure(SceneObject created)
    {
        var rect = (RectTransform)created.Transform;
        (rect.AnchorMax, rect.AnchorMin) = (anchorMax, anchorMin);
        (rect.OffsetMax, rect.OffsetMin) = (offsetMax, offsetMin);
    }
}

/// <summary>Shows the items of a list with the template for this kind of device, or with that for the default kind.</summary>
public sealed class PlatformDependentItemProvider : ItemCopies
{
    [Authored]
    private List<OnDemandPlatformPrefab> platformPrefabs = [];

    protected override SceneObject template =>
        platformPrefabs.FindAll(static entry => entry.Prefab.Exists()).ForThisDevice() is { } entry
            ? entry.Prefab!
            : throw new InvalidOperationException("No prefab found for current or default platform");
}

/// <summary>A template that is looked up each time it is needed.</summary>
public sealed class OnDemandPlatformPrefab : ForPlatform
{
    [Authored]
    public SceneObject? Prefab { get; private set; }
}
