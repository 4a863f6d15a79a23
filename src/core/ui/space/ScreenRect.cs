using System.Globalization;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.space;

/// <summary>
/// A rectangle on the screen, in pixels from the lower left. <see cref="X"/> and <see cref="Y"/> are one corner; width and
/// height may be negative.
/// </summary>
public readonly record struct ScreenRect(float X, float Y, float Width, float Height)
{
    public ScreenRect(Vector2 center, Vector2 dimensions)
        : this(center.X - (dimensions.X * 0.5f), center.Y - (dimensions.Y * 0.5f), dimensions.X, dimensions.Y)
    {
    }

    public float XMin => MathF.Min(X, X + Width);

    public float XMax => MathF.Max(X, X + Width);

    public float YMin => MathF.Min(Y, Y + Height);

    public float YMax => MathF.Max(Y, Y + Height);

    public float Left => XMin;

    public float Right => XMax;

    public float Bottom => YMin;

    public float Top => YMax;

    public Vector2 Center => new(X + (Width * 0.5f), Y + (Height * 0.5f));

    public Vector2 Size => new(Width, Height);

    public Vector2 Position => new(X, Y);

    public static explicit operator ScreenRect(Rect rect) => new(rect.XMin, rect.YMin, rect.Width, rect.Height);

    /// <summary>Whether the two share a point; touching is enough.</summary>
    public static bool Intersects(ScreenRect a, ScreenRect b) =>
        a.XMin <= b.XMax && a.XMax >= b.XMin && a.YMin <= b.YMax && a.YMax >= b.YMin;

    /// <summary>What the two share; an empty rectangle at the origin if there is nothing.</summary>
    public static ScreenRect Intersection(ScreenRect a, ScreenRect b) =>
        Intersects(a, b)
            ? fromEdges(
                MathF.Max(a.XMin, b.XMin),
                MathF.Max(a.YMin, b.YMin),
                MathF.Min(a.XMax, b.XMax),
                MathF.Min(a.YMax, b.YMax))
            : default;

    /// <summary>The smallest rectangle around the points, whatever their depth; an empty one at the origin for none.</summary>
    public static ScreenRect RectContainingPoints(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
        {
            return default;
        }

        var (min, max) = (points[0], points[0]);

        foreach (var point in points)
        {
            (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        }

        return fromEdges(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>The smallest rectangle around all of them.</summary>
    public static ScreenRect Encapsulating(IReadOnlyList<ScreenRect> rects)
    {
        if (rects.Count < 1)
        {
            throw new InvalidOperationException($"At least one rect must be provided! rects.Count: {rects.Count}");
        }

        var all = rects[0];

        for (var i = 1; i < rects.Count; i++)
        {
            all = all.Encapsulate(rects[i]);
        }

        return all;
    }

    /// <summary>Around a rectangle of a canvas.</summary>
    /// <param name="rect">The rectangle.</param>
    /// <param name="camera">Through which it is seen; null for what lies on the screen itself.</param>
    public static ScreenRect FromRectTransform(RectTransform rect, Camera? camera) =>
        FromTransformedBoundsInCamera(RectTransformBounds.CalculateBounds(rect), new GlobalTransform(rect), camera);

    /// <summary>Around a box of the world.</summary>
    /// <inheritdoc cref="FromTransformedBoundsInCamera"/>
    public static ScreenRect FromWorldBoundsInCamera(Bounds bounds, Camera? camera) =>
        FromTransformedBoundsInCamera(bounds, GlobalTransform.IdentityTransform, camera);

    /// <summary>Around all corners of a box that lies in the space of something at this place.</summary>
    /// <param name="bounds">The box.</param>
    /// <param name="pose">The place.</param>
    /// <param name="camera">Through which it is seen; null for what lies on the screen itself.</param>
    public static ScreenRect FromTransformedBoundsInCamera(Bounds bounds, GlobalTransform pose, Camera? camera)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        BoundsUtil.GetCorners3D(bounds, corners);

        foreach (ref var corner in corners)
        {
            corner = ScreenPoints.PointOf(pose.TransformPoint(corner), camera);
        }

        return RectContainingPoints(corners);
    }

    /// <summary>Whether the point is in the rectangle or on its edge.</summary>
    public bool Contains(Vector2 point) => point.X >= XMin && point.X <= XMax && point.Y >= YMin && point.Y <= YMax;

    /// <summary>The smallest rectangle around both. An empty other one counts for nothing, but this one always counts.</summary>
    public ScreenRect Encapsulate(ScreenRect other) =>
        other is { Width: > 0, Height: > 0 }
            ? fromEdges(
                MathF.Min(XMin, other.XMin),
                MathF.Min(YMin, other.YMin),
                MathF.Max(XMax, other.XMax),
                MathF.Max(YMax, other.YMax))
            : this;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"ScreenRect: {X}, {Y}, {Width}x{Height}");

    private static ScreenRect fromEdges(float left, float bottom, float right, float top) =>
        new(left, bottom, right - left, top - bottom);
}
