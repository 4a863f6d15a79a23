using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>Scrolls with an axis, by the first scroll bar below its object.</summary>
public sealed class ScrollOnAxisInput : ScrollBarInput
{
    private ScrollBar? scrollbar;
    private bool failedScrollbarFind;

    /// <summary>Looks for the bar again, once, if there was none.</summary>
    public void Scroll()
    {
        if (!scrollbar.Exists() && !failedScrollbarFind)
        {
            find();
        }

        failedScrollbarFind = !scrollbar.Exists();
        executeFunction();
    }

    protected override void OnStarted() => find();

    protected override void executeFunction()
    {
        if (scrollbar.Exists())
        {
            move(scrollbar);
        }
    }

    private void find() => scrollbar = Object.GetComponentInChildren<ScrollBar>(includeInactive: true);
}
