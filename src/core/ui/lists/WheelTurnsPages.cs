using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>The mouse wheel turns the pages of what is shown here, as two buttons do.</summary>
public sealed class WheelTurnsPages : Component, IScrollHandler
{
    [Authored]
    private Button back = null!;

    [Authored]
    private Button next = null!;

    /// <summary>What is left of the last step. Fine wheels and touchpads tell a step in many small pieces.</summary>
    private float turned;

    public void HandleScroll(PointerEvent pointer)
    {
        turned = turned * pointer.Scroll.Y < 0 ? pointer.Scroll.Y : turned + pointer.Scroll.Y;

        if (MathF.Abs(turned) < 1)
        {
            return;
        }

        var button = turned > 0 ? back : next;
        turned = 0;

        if (button.ActiveAndEnabled && button.IsInteractable())
        {
            button.OnClick.Invoke();
        }
    }
}
