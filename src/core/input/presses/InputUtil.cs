using vrk.core.pooling;
using vrk.core.ui.space;
using vrk.core.video;
using vrk.engine.ui;

namespace vrk.core.input.presses;

public static class InputUtil
{
    private const float dragSlopInches = 0.3f;

    /// <summary>How long a swipe may take, in seconds.</summary>
    private const float dragTimeout = 0.35f;

    public enum SwipeDirection
    {
        Left = 0,
        Right = 1,
        Up = 2,
        Down = 3,
        None = 4,
    }

    /// <summary>How far a press must move to count as a drag, in pixels.</summary>
    public static float dragSlop => ScreenResolution.DPI * dragSlopInches;

    /// <summary>Finds out what lies under a point of the screen now.</summary>
    public static InputSample GetSample(Vector2 position) => GetSample(position, Time.Unscaled, default);

    /// <summary>Where a drag went that was quick and long enough for a swipe.</summary>
    public static SwipeDirection GetSwipeDirection(DragEndedEvent evt)
    {
        var press = evt.Press;
        var (began, ended) = (press.Down, press.Current);

        if (press.Abandoned
            || ended.UnscaledTime >= began.UnscaledTime + dragTimeout
            || !ClickUtil.IsSloppy(began.Position, ended.Position, dragSlop))
        {
            return SwipeDirection.None;
        }

        var way = ended.Position - began.Position;

        return MathF.Abs(way.X).CompareTo(MathF.Abs(way.Y)) switch
        {
            > 0 => way.X > 0 ? SwipeDirection.Right : SwipeDirection.Left,
            < 0 => way.Y > 0 ? SwipeDirection.Up : SwipeDirection.Down,
            _ => SwipeDirection.None,
        };
    }

    /// <summary>The same for a pointer that is asked for in every frame: as long as it stays on an object, nothing is allocated.</summary>
    internal static InputSample GetSample(Vector2 position, double time, in InputSample before)
    {
        var events = EventSystem.Current;
        var foremost = events.Exists() ? events.HitAt(position) : default;

        if (!foremost.Object.Exists())
        {
            return new InputSample((float)time, position);
        }

        using var hierarchy = PooledList<Transform>.Get();
        RayUtil.GetVisualHierarchy(foremost.Object.Transform, hierarchy);
        var transforms = before.Hit is { } last && last.HasSame(hierarchy) ? last.Transforms : [.. hierarchy];
        return new InputSample((float)time, position, new InputHit(foremost, transforms));
    }
}
