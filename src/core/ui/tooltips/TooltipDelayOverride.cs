namespace vrk.core.ui.tooltips;

/// <summary>Has the tooltip of its object come sooner or later than others. Times are in seconds; those below 0 change nothing.</summary>
public sealed class TooltipDelayOverride : Component
{
    [Authored]
    public float CursorDelay = -1;

    /// <summary>For fingers, keys and gamepads.</summary>
    [Authored]
    public float TouchDelay = -1;
}
