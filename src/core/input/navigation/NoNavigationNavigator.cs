/*
 * Hands back the current selection, null included, and returns false, whatever the detector
 * reports and whichever controls are valid or prioritized.
 */
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>Leaves the selection where it is.</summary>
public sealed class NoNavigationNavigator : SelectionNavigator
{
    public override bool GetSelectionNavigation(
        InputDetector detector, Selectable? current, IReadOnlyList<Selectable> valid, IReadOnlyList<Selectable>? prioritized, out Selectable? next)
    {
        next = current;
        return false;
    }
}
