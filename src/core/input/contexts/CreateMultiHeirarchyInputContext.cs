using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Makes a context of all controls below some objects.</summary>
public class CreateMultiHeirarchyInputContext : CreateHeirarchicalInputContext
{
    [Authored]
    private List<Transform> hierarchyParents = [];

    private Selectable[] forced = [];

    /// <summary>Adds controls from elsewhere, in place of those that were added before.</summary>
    public void ForceAddAvailableSelections(Selectable[] selectables)
    {
        forced = selectables;
        rebuild();
    }

    private protected override void collect(List<Selectable> found)
    {
        foreach (var parent in hierarchyParents)
        {
            if (parent.Exists())
            {
                collectBelow(parent, found);
            }
        }

        found.AddRange(forced);
    }
}
