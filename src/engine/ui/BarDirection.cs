namespace vrk.engine.ui;

/// <summary>In which direction the value of a slider or scroll bar grows.</summary>
public enum BarDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

/// <summary>Finds places on a bar. Parts run from 0 at the least value to 1 at the largest.</summary>
internal static class BarDirectionExtensions
{
    public static LayoutAxis Axis(this BarDirection direction) => direction < BarDirection.BottomToTop ? LayoutAxis.Horizontal : LayoutAxis.Vertical;

    /// <summary>Which way a movement changes the value: 1, −1, or 0 if it goes across.</summary>
    public static int SignOf(this BarDirection direction, MoveDirection move)
    {
        var (up, down) = direction switch
        {
            BarDirection.LeftToRight => (MoveDirection.Right, MoveDirection.Left),
            BarDirection.RightToLeft => (MoveDirection.Left, MoveDirection.Right),
            BarDirection.BottomToTop => (MoveDirection.Up, MoveDirection.Down),
            _ => (MoveDirection.Down, MoveDirection.Up),
        };
        return move == up ? 1 : move == down ? -1 : 0;
    }

    /// <summary>Has a rectangle reach over a stretch of its parent.</summary>
    public static void Cover(this BarDirection direction, RectTransform piece, float from, float to)
    {
        if (direction.isReversed())
        {
            (from, to) = (1 - to, 1 - from);
        }

        var index = (int)direction.Axis();
        var (min, max) = (piece.AnchorMin, piece.AnchorMax);
        (min[index], max[index]) = (from, to);
        (piece.AnchorMin, piece.AnchorMax) = (min, max);
    }

    /// <summary>The part of a rectangle at which a point lies, which may be outside.</summary>
    public static float PartAt(this BarDirection direction, RectTransform area, Vector2 local)
    {
        var index = (int)direction.Axis();
        var size = area.Size[index];
        var part = size > 0 ? (local[index] - area.Rect.Min[index]) / size : 0;
        return direction.isReversed() ? 1 - part : part;
    }

    private static bool isReversed(this BarDirection direction) => direction is BarDirection.RightToLeft or BarDirection.TopToBottom;
}
