/*
 * Base for components that choose where the selection goes next: subclasses must implement
 * GetSelectionNavigation, while WaitForRest does nothing unless overridden. The strategy name is
 * authored.
 */
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.navigation;

public abstract class SelectionNavigator : Component, ISelectionNavigationStrategy
{
    [Authored]
    private string navigationStrategy = "Any";

    public string StrategyName => navigationStrategy;

    public abstract bool GetSelectionNavigation(
        InputDetector detector, Selectable? current, IReadOnlyList<Selectable> valid, IReadOnlyList<Selectable>? prioritized, out Selectable? next);

    public virtual void WaitForRest()
    {
    }
}
