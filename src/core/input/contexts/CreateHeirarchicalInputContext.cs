using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Makes a context of all controls below its object, in the order of the tree, with those that come later. The object itself doesn't
/// belong to it.
/// </summary>
public class CreateHeirarchicalInputContext : CreateInputContext
{
    private readonly List<Selectable> available = [];
    private int version;

    protected sealed override List<Selectable> availableSelectables
    {
        get
        {
            rebuild();
            return available;
        }
    }

    protected override void OnFrame()
    {
        if (version != Selectable.Version)
        {
            dirtyUpdate();
        }
    }

    protected override void dirtyUpdate() => rebuild();

    /// <summary>Adds all controls that belong to the context.</summary>
    private protected virtual void collect(List<Selectable> found) => collectBelow(Transform, found);

    private protected static void collectBelow(Transform parent, List<Selectable> found)
    {
        foreach (var child in parent.Children)
        {
            child.Object.GetComponents(found);

            if (!child.Object.TryGetComponent<TerminateHeirarchicalContextTree>(out _))
            {
                collectBelow(child, found);
            }
        }
    }

    private protected void rebuild()
    {
        version = Selectable.Version;
        available.Clear();
        collect(available);
    }
}
