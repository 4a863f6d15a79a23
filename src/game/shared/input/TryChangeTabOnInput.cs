using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.core.pooling;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>Goes to the next tab at a named input, or to the one before, if the player could do so. After the last one comes the first.</summary>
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
        var chosen = tabs.Chosen.Exists() ? all.IndexOf(tabs.Chosen) : Math.Min(0, -step);

        for (var away = 1; away <= all.Count; away++)
        {
            var next = all[(chosen + (away * step) + (2 * all.Count)) % all.Count];

            if (next.IsInteractable() && EventSystem.Current.IsSelectionAllowed(next))
            {
                next.IsOn = true;
                return;
            }
        }
    }
}
