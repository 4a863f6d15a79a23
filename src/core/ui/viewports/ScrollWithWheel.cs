using vrk.core.input.presses;

namespace vrk.core.ui.viewports;

/// <summary>The wheel turns the pages of the <see cref="ViewportScroll"/> on its object while the mouse is over it.</summary>
public sealed class ScrollWithWheel : Component
{
    /// <summary>How much of the window's height a step is.</summary>
    [Authored]
    private float scrollAmount = 1;

    private InputManager input = null!;
    private ViewportScroll scroll = null!;

    protected override void OnCreated() => scroll = this.GetComponentOrThrow<ViewportScroll>();

    protected override void OnStarted() => input = InputManager.Find();

    protected override void OnFrame()
    {
        var wheel = Engine.Current.Input.Mouse.Scroll.Y;

        if (wheel == 0 || !input.IsMouseOver(Transform))
        {
            return;
        }

        var ratio = FloatUtil.Clamp01(scroll.ViewportSize.Y / scroll.ContentsSize.Y);
        var step = 1 / MathF.Ceiling(1 / (ratio * scrollAmount));
        scroll.Scroll = scroll.Scroll with { Y = FloatUtil.Clamp01(scroll.Scroll.Y - (step * MathF.Sign(wheel))) };
    }
}
