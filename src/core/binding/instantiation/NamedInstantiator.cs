/*
 * Loads a template by the path that a subclass supplies, copies it under this object and remembers
 * the copy in one field. Instantiate returns that copy until it is gone or DestroyInstance drops
 * it, so repeated calls don't pile up copies. The two subclasses differ only in their authored
 * path and the word used in the log.
 */
using vrk.core.loader;

namespace vrk.core.binding.instantiation;

/// <summary>Keeps one copy of a template that is loaded by its name when the copy is asked for.</summary>
public abstract class NamedInstantiator : Component, ITriggeredInstantiator
{
    private SceneObject? instance;

    /// <summary>
    /// A copy marked for destruction counts as gone, so Instantiate replaces it even before it has
    /// disappeared.
    /// </summary>
    public bool Instantiated => instance.Exists() && !instance.MarkedForDestruction;

    private protected abstract string template { get; }

    /// <summary>What the log calls that which is missing.</summary>
    private protected abstract string kind { get; }

    public SceneObject? Instantiate()
    {
        if (Instantiated)
        {
            return instance;
        }

        var loaded = Loader.Load<SceneObject>(template, this);

        // A failed load leaves the field as it was, so a later call tries again.
        if (!loaded.Exists())
        {
            Log.Error($"There was no game object {kind} at path {template}.", this);
            return null;
        }

        instance = loaded.Copy(Transform);
        return instance;
    }

    public T? Instantiate<T>()
        where T : class => Instantiate() is var copy && copy.Exists() ? copy.GetComponent<T>() : null;

    /// <summary>For scene events.</summary>
    public void DoInstantiate() => Instantiate();

    public void DestroyInstance()
    {
        GameObjectUtil.Destroy(instance);
        instance = null;
    }
}

/// <inheritdoc/>
public class LoadAndInstantiateAssetFromPath : NamedInstantiator
{
    [Authored]
    private string assetPath = "";

    private protected override string template => assetPath;

    private protected override string kind => "asset";
}

/// <inheritdoc/>
public class ResourceInstantiator : NamedInstantiator
{
    [Authored]
    private string resourcePath = "";

    private protected override string template => resourcePath;

    private protected override string kind => "resource";
}
