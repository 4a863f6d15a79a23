using vrk.core.binding.instantiation;

namespace vrk.core.binding;

/// <summary>Keeps one copy of a template under its own object, from when it is asked for until it is told to destroy it.</summary>
public class TriggeredInstantiator : Component, ITriggeredInstantiator
{
    [Authored]
    public SceneObject? Prefab;

    /// <summary>Whether the copy goes to this object's origin, wherever the template has its place.</summary>
    [Authored]
    public bool ZeroOutTransform = true;

    /// <summary>The copy's place among its siblings; -1 for the last.</summary>
    [Authored]
    protected int siblingIndex = -1;

    protected SceneObject? instance { get; private set; }

    // One that is being destroyed is as good as gone: whoever asks now wants one that stays.
    public bool Instantiated => instance.Exists() && !instance.MarkedForDestruction;

    public SceneObject? Instantiate()
    {
        if (Prefab.Exists() && !Instantiated)
        {
            instance = InstantiateUtil.Instantiate(Prefab, Transform, ZeroOutTransform);

            if (siblingIndex >= 0)
            {
                instance.Transform.SiblingIndex = siblingIndex;
            }
        }

        configureInstance(instance);
        return instance;
    }

    public T? Instantiate<T>()
        where T : class => Instantiate() is var copy && copy.Exists() ? copy.GetComponent<T>() : null;

    /// <summary>For animations and scene events.</summary>
    public void AnimationInstantiate() => Instantiate();

    public void DestroyInstance()
    {
        if (Instantiated)
        {
            cleanupInstance(instance!);
            GameObjectUtil.Destroy(instance);
            instance = null;
        }
    }

    public SceneObject? GetPrefab() => Prefab;

    /// <summary>Runs at the end of each <see cref="Instantiate()"/>, also when the copy was there before or there is none.</summary>
    protected virtual void configureInstance(SceneObject? created)
    {
    }

    protected virtual void cleanupInstance(SceneObject destroyed)
    {
    }

    /// <summary>Destroys the copy without <see cref="cleanupInstance"/>.</summary>
    private protected void DropInstance()
    {
        GameObjectUtil.Destroy(instance);
        instance = null;
    }
}
