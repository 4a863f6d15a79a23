using vrk.core.zoom;
using vrk.engine.drawing;

namespace vrk.core.ui.space;

public static class RectUtil
{
    /// <summary>Whether the inner rectangle reaches nowhere beyond the outer one; it may touch the edges.</summary>
    public static bool RectContainsRect(Rect outer, Rect inner) =>
        inner.XMin >= outer.XMin && inner.YMin >= outer.YMin && inner.XMax <= outer.XMax && inner.YMax <= outer.YMax;

    /// <summary>The smallest rectangle that holds all the points.</summary>
    public static Rect GetRectFromPoints(ReadOnlySpan<Vector2> points)
    {
        if (points.IsEmpty)
        {
            throw new ArgumentException("No points provided.");
        }

        var (min, max) = (points[0], points[0]);

        foreach (var point in points)
        {
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        }

        return Rect.FromMinMax(min, max);
    }

    /// <summary>What the two share; an empty rectangle at the origin if that is no more than an edge.</summary>
    public static Rect GetIntersection(Rect a, Rect b) =>
        a.Overlaps(b) ? Rect.FromMinMax(Vector2.Max(a.Min, b.Min), Vector2.Min(a.Max, b.Max)) : default;

    /// <inheritdoc cref="MozUtil.GetCanvasRect"/>
    public static Rect GetCanvasRect(MonoBounds? bounds, Canvas canvas) => MozUtil.GetCanvasRect(bounds, canvas);

    /// <inheritdoc cref="MozUtil.ScreenRectToCanvasRect"/>
    public static Rect ScreenRectToCanvasRect(ScreenRect rect, Canvas canvas) => MozUtil.ScreenRectToCanvasRect(rect, canvas);
}
