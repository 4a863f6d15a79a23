using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Where a flat piece shows in a picture: from its own units, with the upper left corner of its area as the origin and y
/// downwards, to pixels.
/// </summary>
internal readonly struct PiecePlace
{
    /// <summary>In pixels. What moves nothing farther than this can't be seen.</summary>
    private const float invisible = 0.02f;

    private PiecePlace(in SKMatrix matrix, float pixelsPerUnit) => (Matrix, PixelsPerUnit) = (matrix, pixelsPerUnit);

    public SKMatrix Matrix { get; }

    /// <summary>How many pixels one unit covers in the direction in which it covers most, in the middle of what can be seen.</summary>
    public float PixelsPerUnit { get; }

    /// <returns>False if all of it is behind the camera.</returns>
    public static bool TryFind(in Matrix4 toPixels, in Rect area, out PiecePlace place)
    {
        var matrix = flatten(toPixels, area);

        // The distance from the camera runs evenly over the piece, so it is least and greatest in opposite corners.
        var (x, y) = (matrix.Persp0 > 0 ? area.Width : 0, matrix.Persp1 > 0 ? area.Height : 0);
        var farthest = distanceAt(matrix, x, y);
        var nearest = distanceAt(matrix, area.Width - x, area.Height - y);

        if (!(farthest > 0))
        {
            place = default;
            return false;
        }

        if (isEven(matrix, area, nearest, farthest))
        {
            matrix = settle(matrix, area);
            place = new PiecePlace(matrix, longest(matrix.ScaleX, matrix.SkewX, matrix.SkewY, matrix.ScaleY));
            return true;
        }

        // From the far corner half-way to the near one, or to where the piece passes the camera.
        var part = nearest > 0 ? 0.5f : farthest / (farthest - nearest) / 2;
        var middle = new SKPoint(x + ((area.Width - (2 * x)) * part), y + ((area.Height - (2 * y)) * part));
        place = new PiecePlace(matrix, pixelsPerUnitAt(matrix, middle));
        return true;
    }

    /// <summary>The part of a matrix that applies to points of a flat piece, for which z is 0.</summary>
    private static SKMatrix flatten(in Matrix4 m, in Rect area)
    {
        var (x, y) = (area.X, area.Y + area.Height);

        return new SKMatrix(
            m[0, 0], -m[0, 1], (m[0, 0] * x) + (m[0, 1] * y) + m[0, 3],
            m[1, 0], -m[1, 1], (m[1, 0] * x) + (m[1, 1] * y) + m[1, 3],
            m[3, 0], -m[3, 1], (m[3, 0] * x) + (m[3, 1] * y) + m[3, 3]);
    }

    private static float distanceAt(in SKMatrix m, float x, float y) => (m.Persp0 * x) + (m.Persp1 * y) + m.Persp2;

    /// <summary>Whether the piece faces the camera, so that only rounding is left of its perspective.</summary>
    private static bool isEven(in SKMatrix m, in Rect area, float nearest, float farthest)
    {
        var reach = MathF.Abs(m.TransX) + MathF.Abs(m.TransY)
            + ((MathF.Abs(m.ScaleX) + MathF.Abs(m.SkewY)) * area.Width) + ((MathF.Abs(m.SkewX) + MathF.Abs(m.ScaleY)) * area.Height);
        return nearest > 0 && (farthest - nearest) * reach < invisible * nearest * nearest;
    }

    /// <summary>Much quicker to draw, and letters keep their edges.</summary>
    private static SKMatrix settle(in SKMatrix m, in Rect area)
    {
        var (w, skewX, skewY) = (m.Persp2, m.SkewX / m.Persp2, m.SkewY / m.Persp2);
        return new SKMatrix(
            m.ScaleX / w, MathF.Abs(skewX * area.Height) < invisible ? 0 : skewX, m.TransX / w,
            MathF.Abs(skewY * area.Width) < invisible ? 0 : skewY, m.ScaleY / w, m.TransY / w,
            0, 0, 1);
    }

    private static float pixelsPerUnitAt(in SKMatrix m, SKPoint point)
    {
        var (at, distance) = (m.MapPoint(point), distanceAt(m, point.X, point.Y));
        return longest(
            m.ScaleX - (at.X * m.Persp0), m.SkewX - (at.X * m.Persp1), m.SkewY - (at.Y * m.Persp0), m.ScaleY - (at.Y * m.Persp1)) / distance;
    }

    /// <summary>How long the longest line gets that had the length 1.</summary>
    private static float longest(float xx, float xy, float yx, float yy) =>
        (new Vector2(xx + yy, xy - yx).Length() + new Vector2(xx - yy, xy + yx).Length()) / 2;
}
