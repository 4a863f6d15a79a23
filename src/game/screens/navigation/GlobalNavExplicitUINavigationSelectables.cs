using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>Knows what of the navigation bar can be used.</summary>
public sealed class GlobalNavExplicitUINavigationSelectables : Component
{
    /// <summary>Those that are active now, from left to right. Some come when the server opens their feature.</summary>
    public Selectable[] Selectables
    {
        get
        {
            var found = new List<Selectable>();
            Object.GetComponentsInChildren(found);
            return [.. found];
        }
    }
}
