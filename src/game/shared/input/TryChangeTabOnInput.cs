using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.core.pooling;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>Goes to the next tab at a named input, or to the one before, if the player could do so.</summary>
public sealed class TryChangeTabOnInput : RegisterGlobalInputFunction
{
    /// <summary>Below it are the tabs, in their order.</summary>
    [Authored]
    private ToggleGroup tabs = null!;

    /// <summary>1 or -1.</summary>
    [Authored]
    private int step = 1;

    protected override void executeFunction()
    {
        using var all = PooledList<Toggle>.Get();
        tabs.Object.GetComponentsInChildren(all);
        var chosen = tabs.Chosen;

        for (var i = (chosen.Exists() ? all.IndexOf(chosen) : -1) + step; i >= 0 && i < all.Count; i += step)
        {
            if (all[i].IsInteractable() && EventSystem.Current.IsSelectionAllowed(all[i]))
            {
                all[i].IsOn = true;
                return;
            }
        }
    }
}
