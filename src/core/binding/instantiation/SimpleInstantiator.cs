namespace vrk.core.binding.instantiation;

/// <summary>Makes another copy of its template each time, and leaves them to whoever asked.</summary>
public class SimpleInstantiator : Component
{
    [Authored]
    private Transform prototype = null!;

    /// <summary>Where the copies go, if not under this object.</summary>
    [Authored]
    private Transform? parent;

    [Authored]
    private bool resetInstanceTransforms;

    [Authored]
    private bool activateInstances;

    public Transform Instantiate()
    {
        var copy = InstantiateUtil.Instantiate(prototype, parent.Exists() ? parent : Transform, resetInstanceTransforms);

        if (activateInstances)
        {
            copy.SetActive(true);
        }

        return copy;
    }

    public T? Instantiate<T>()
        where T : class => Instantiate().GetComponent<T>();

    /// <summary>For scene events.</summary>
    public void Event_Instantiate() => Instantiate();
}
