/*
 * Caches the T of the copy: the base's Instantiate fills the cache through configureInstance, and
 * DestroyInstance empties it through cleanupInstance.
 */
namespace vrk.core.binding;

/// <summary>Stands for a component of its copy, which is made at the latest when somebody asks for it.</summary>
public class TypedInstantiator<T> : TriggeredInstantiator
    where T : Component
{
    [Authored]
    protected bool createImmediately = true;

    private T? instanceComponent;

    public T? Instance
    {
        get
        {
            if (!instanceComponent.Exists())
            {
                // Keeps a copy that still stands and only looks up its component again; after
                // DestroyInstance, reading this makes a new copy.
                Instantiate();
            }

            return instanceComponent;
        }
    }

    /// <summary>
    /// Instance is read first, as that may make the copy; a copy without a T is then returned
    /// itself.
    /// </summary>
    public SceneObject? InstanceGameObject => Instance is var component && component.Exists() ? component.Object : instance;

    public static implicit operator T?(TypedInstantiator<T> instantiator) => instantiator.Instance;

    public static implicit operator SceneObject?(TypedInstantiator<T> instantiator) => instantiator.InstanceGameObject;

    protected override void OnCreated()
    {
        if (createImmediately)
        {
            Instantiate();
        }
    }

    protected override void configureInstance(SceneObject? created) =>
        instanceComponent = created.Exists() ? created.GetComponent<T>() : null;

    protected override void cleanupInstance(SceneObject destroyed) => instanceComponent = null;
}
