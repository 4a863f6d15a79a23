using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>Knows what of the navigation bar can be used.</summary>
public sealed class GlobalNavExplicitUINavigationSelectables : Component
{
    private Selectable[]? selectables;

    /// <summary>Those that are active when they are first asked for, from left to right.</summary>
    public Selectable[] Selectables => selectables ??= find();

    private Selectable[] find()
    {
        var found = new List<Selectable>();
        Object.GetComponentsInChildren(found);
        return [.. found];
    }
}
