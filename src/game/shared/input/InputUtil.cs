using vrk.core.input;
using vrk.core.video;

namespace vantrel.input;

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

    /// <summary>Whether the mouse or any press is over an object.</summary>
    public static bool IsCursorOrPressOver(InputManager input, Transform transform)
    {
        if (input.IsMouseOver(transform))
        {
            return true;
        }

        var presses = input.Presses;

        for (var i = 0; i < presses.Count; i++)
        {
            if (presses[i].Current.Contains(transform))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Where a drag went that was quick and long enough for a swipe.</summary>
    public static SwipeDirection GetSwipeDirection(DragEndedEvent evt)
    {
        var down = evt.Press.Down;
        var way = (evt.Press.Up ?? evt.Press.Current).Position - down.Position;

        if (Time.Unscaled >= down.UnscaledTime + dragTimeout || way.LengthSquared() <= dragSlop * dragSlop)
        {
            return SwipeDirection.None;
        }

        return MathF.Abs(way.X).CompareTo(MathF.Abs(way.Y)) switch
        {
            > 0 => way.X > 0 ? SwipeDirection.Right : SwipeDirection.Left,
            < 0 => way.Y > 0 ? SwipeDirection.Up : SwipeDirection.Down,
            _ => SwipeDirection.None,
        };
    }
}
