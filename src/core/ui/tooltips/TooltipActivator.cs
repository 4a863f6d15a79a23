namespace vrk.core.ui.tooltips;

/// <summary>
/// Decides which tooltip shows: the one that the player has come to, after a while. Between two tooltips there is a moment without any. The
/// version rises when there is something else to show.
/// </summary>
/// <param name="cursorDelay">How long the mouse rests before, in seconds.</param>
/// <param name="touchDelay">The same for fingers, keys and gamepads.</param>
/// <param name="processors">The first one that has something counts.</param>
public sealed class TooltipActivator(float cursorDelay, float touchDelay, params ITooltipPressProcessor[] processors) : VersionedModel
{
    private ITooltipSource? activeTooltip;
    private ITooltipSource? candidate;
    private TooltipDelayOverride? delayOverride;
    private ulong cachedTooltipVersion;

    /// <summary>The sum of the processors' versions when it last decided.</summary>
    private ulong cached;

    public float CursorDelay { get; set; } = cursorDelay;

    public float TouchDelay { get; set; } = touchDelay;

    public ITooltipSource? ActiveTooltip
    {
        get
        {
            evaluate();
            return activeTooltip;
        }
    }

    public override ulong Version
    {
        get
        {
            evaluate();

            if (candidate.Exists() && candidate.Version is var version && version != cachedTooltipVersion)
            {
                cachedTooltipVersion = version;
                markDirty();
            }

            return base.Version;
        }
    }

    private void evaluate()
    {
        var sum = 0ul;

        foreach (var each in processors)
        {
            sum += each.Version;
        }

        if (sum == cached)
        {
            return;
        }

        cached = sum;
        var processor = Array.Find(processors, static each => each.CurrentTooltip.Exists());
        var current = processor.Exists() ? processor.CurrentTooltip : null;

        if (current == activeTooltip)
        {
            return;
        }

        if (current != candidate)
        {
            candidate = current;
            cachedTooltipVersion = current.Exists() ? current.Version : 0;
            delayOverride = current.Exists() ? current.gameObject.GetComponent<TooltipDelayOverride>() : null;
        }

        var isDue = !activeTooltip.Exists() && processor.Exists() && delay(processor.TooltipIsTouch) <= processor.TooltipAge;
        var next = isDue ? current : null;

        if (next != activeTooltip)
        {
            activeTooltip = next;
            markDirty();
        }
    }

    private float delay(bool isTouch)
    {
        var own = !delayOverride.Exists() ? -1 : isTouch ? delayOverride.TouchDelay : delayOverride.CursorDelay;
        return own >= 0 ? own : isTouch ? TouchDelay : CursorDelay;
    }
}
