/*
 * Turns a drag into scroll values: the start of a drag keeps the press and the point where it went
 * down, each frame then adds the pointer's way since the last point found, and the drag's end or
 * disabling drops the press.
 */
using vrk.core.input.presses;
using vrk.engine.ui;

namespace vrk.core.ui.viewports;

/// <summary>Drags move what the <see cref="ViewportScroll"/> on its object shows. It stays under the pointer until it comes to its end.</summary>
public sealed class ScrollWithDrag : Component
{
    private ViewportScroll scroll = null!;
    private Press? press;
    private Vector2 last;

    protected override void OnCreated()
    {
        scroll = this.GetComponentOrThrow<ViewportScroll>();
        Transform.AddListener<DragStartedEvent>(begin);
        Transform.AddListener<DragEndedEvent>(end);
    }

    protected override void OnFrame()
    {
        if (press is null || !tryFind(press.Current.Position, out var point))
        {
            return;
        }

        var overflow = scroll.ContentsSize - scroll.ViewportSize;
        var way = point - last;
        // Kept only when a point was found, so the way missed in frames without one is made up for
        // by the next.
        last = point;
        // X is negated because the contents move left as the scroll grows; for Y they move up.
        scroll.Scroll = new Vector2(moved(scroll.Scroll.X, -way.X, overflow.X), moved(scroll.Scroll.Y, way.Y, overflow.Y));
    }

    protected override void OnDisabled() => press = null;

    protected override void OnDestroyed()
    {
        Transform.RemoveListener<DragStartedEvent>(begin);
        Transform.RemoveListener<DragEndedEvent>(end);
    }

    /// <summary>
    /// With 4 units of overflow, a way of 1 adds 0.25. Contents that fit keep their scroll, which
    /// also avoids dividing by zero.
    /// </summary>
    private static float moved(float scroll, float way, float overflow) =>
        overflow > 0 ? FloatUtil.Clamp01(scroll + (way / overflow)) : scroll;

    private void begin(DragStartedEvent raised) =>
        press = ClickUtil.IsPrimaryPress(raised) && tryFind(raised.Press.Down.Position, out last) ? raised.Press : null;

    /// <summary>
    /// The end of another press leaves the current drag going.
    /// </summary>
    private void end(DragEndedEvent raised) => press = press == raised.Press ? null : press;

    /// <summary>In units of the contents, which the window may show enlarged.</summary>
    private bool tryFind(Vector2 position, out Vector2 point)
    {
        var isFound = ScreenPoints.TryFind(Transform, position, ScreenPoints.CameraOf(Object), out point);
        point *= scroll.ViewportSize / ((RectTransform)Transform).Size;
        return isFound;
    }
}
