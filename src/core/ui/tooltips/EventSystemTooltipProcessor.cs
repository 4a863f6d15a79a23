namespace vrk.core.ui.tooltips;

/// <summary>
/// Keeps what <see cref="TooltipReporter"/>s say the player has come to and not left yet. What came last counts, and of several things that
/// lie in each other the innermost.
/// </summary>
public sealed class EventSystemTooltipProcessor : Component, ITooltipPressProcessor
{
    private readonly List<PointerInfo> stack = [];
    private VersionCounter version;
    private bool tooltipsAllowed = true;
    private ITooltipSource? currentTooltip;
    private double tooltipStart;
    private int lastUpdated = -1;

    /// <summary>Switched off, it forgets what the player has come to and hears of nothing new.</summary>
    public bool TooltipsAllowed
    {
        get => tooltipsAllowed;
        set
        {
            tooltipsAllowed = value;

            if (!value)
            {
                HideTooltip();
            }
        }
    }

    public ITooltipSource? CurrentTooltip
    {
        get
        {
            update();
            return currentTooltip;
        }
    }

    public float TooltipAge => CurrentTooltip.Exists() ? (float)(Time.Unscaled - tooltipStart) : 0;

    public bool TooltipIsTouch => CurrentTooltip.Exists() && stack[^1].PointerID >= 0;

    public ulong Version
    {
        get
        {
            update();
            return version.Version;
        }
    }

    public void SignalEnter(int pointerID, ITooltipSource? tooltip)
    {
        if (!tooltipsAllowed || !tooltip.Exists() || stack.Contains(new PointerInfo(pointerID, tooltip)))
        {
            return;
        }

        var place = stack.Count;

        // Outer things hear of the pointer after those in them.
        while (place > 0 && stack[place - 1] is var inner && inner.PointerID == pointerID
            && inner.Tooltip.Exists() && inner.Tooltip.transform.IsWithin(tooltip.transform))
        {
            place--;
        }

        stack.Insert(place, new PointerInfo(pointerID, tooltip));
    }

    public void SignalExit(int pointerID, ITooltipSource tooltip) => stack.Remove(new PointerInfo(pointerID, tooltip));

    /// <summary>There is no tooltip until the player comes to something anew.</summary>
    public void HideTooltip() => stack.Clear();

    private static bool isLive(ITooltipSource tooltip) => tooltip.Exists() && tooltip.isActiveAndEnabled;

    private void update()
    {
        while (stack is [.., var last] && !isLive(last.Tooltip))
        {
            stack.RemoveAt(stack.Count - 1);
        }

        var top = stack is [.., var info] ? info.Tooltip : null;

        if (top != currentTooltip)
        {
            (currentTooltip, tooltipStart) = (top, Time.Unscaled);
            version.MarkDirty();
        }
        else if (top.Exists() && lastUpdated != Time.Frame)
        {
            version.MarkDirty();
        }

        lastUpdated = Time.Frame;
    }

    private readonly record struct PointerInfo(int PointerID, ITooltipSource Tooltip);
}
