using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>Moves a scroll bar while an axis is pushed, wherever the selection is. One that runs downwards or to the left goes the other way.</summary>
public abstract class ScrollBarInput : RegisterGlobalInputFunction
{
    private const float smoothStep = 0.1f;

    /// <summary>How many steps of the bar it goes in a frame.</summary>
    [Authored]
    private float speedMultiplier = 0.3f;

    /// <summary>The part of a step that a bar with few values couldn't go yet.</summary>
    private float rest;

    /// <summary>How far the axis is pushed: from −1 to 1.</summary>
    protected float push => InputDetector.Current is var devices && devices.Exists() ? devices.GetAxisValue(inputId) : 0;

    protected void move(ScrollBar bar)
    {
        var step = bar.Steps > 1 ? 1f / (bar.Steps - 1) : smoothStep;
        var sign = bar.Direction is BarDirection.RightToLeft or BarDirection.TopToBottom ? -1 : 1;
        var wanted = Math.Clamp(bar.Value + rest + (push * step * speedMultiplier * sign), 0, 1);
        bar.Value = wanted;
        rest = wanted - bar.Value;
    }
}
