namespace vrk.core.ui.space;

/// <summary>Counts the changes of its object's children, so that views can watch a branch of the scene.</summary>
public class VersionedParentTransform : Component, IVersionedModel
{
    /// <summary>Whether the next such component above counts the changes too.</summary>
    [Authored]
    private bool propagateUpHierarchy;

    private ulong version;
    private VersionedParentTransform? parent;

    public virtual ulong Version => version;

    /// <summary>Whether the component has started, which sets the count to 0.</summary>
    public bool Initialized { get; private set; }

    public void ChildrenChanged()
    {
        var counting = this;
        counting.version++;

        while (counting.propagateUpHierarchy && counting.parent.Exists())
        {
            counting = counting.parent;
            counting.version++;
        }
    }

    protected override void OnStarted()
    {
        version = 0;
        parent = propagateUpHierarchy ? Object.GetComponentInParents<VersionedParentTransform>(includeSelf: false) : null;
        Initialized = true;
    }

    protected override void OnChildrenChanged() => ChildrenChanged();
}
