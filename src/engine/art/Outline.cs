/*
 * Turns corner points into closed Skia paths, either as a new path that the caller has to dispose
 * of or as one more shape in a builder that the caller keeps.
 */
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>Makes closed shapes of their corners.</summary>
internal static class Outline
{
    public static SKPath Of(params ReadOnlySpan<SKPoint> corners)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(corners.ToArray(), close: true);
        return builder.Detach();
    }

    public static SKPath Of(Vector2[] corners) => Of(pointsOf(corners));

    public static void Add(SKPathBuilder path, Vector2[] corners) => path.AddPoly(pointsOf(corners), close: true);

    private static SKPoint[] pointsOf(Vector2[] corners) => Array.ConvertAll(corners, static corner => new SKPoint(corner.X, corner.Y));
}
