using System.Collections;
using vrk.core.input.contexts;

namespace vantrel.navigation;

/// <summary>Has keys and gamepads reach the navigation bar from a screen with an input context of its own.</summary>
public sealed class ForceGlobalNavAsContextAvailableSelectable : Component
{
    [Authored]
    private CreateMultiHeirarchyInputContext inputContext = null!;

    private GlobalNavExplicitUINavigationSelectables? globalNavSelectables;

    protected override void OnEnabled() => StartTask(addNavigation());

    private IEnumerator addNavigation()
    {
        yield return null;

        if (globalNavSelectables.Exists() || Finder.TryFind(out globalNavSelectables))
        {
            inputContext.ForceAddAvailableSelections(globalNavSelectables.Selectables);
        }
    }
}
