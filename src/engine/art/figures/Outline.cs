/*
 * Turns a ring of points into a closed Skia path, added to a builder of the caller's or returned
 * as a new path for the caller to dispose.
 */
using System.Numerics;
using SkiaSharp;

namespace vrk.engine.art.figures;

internal static class Outline
{
    public static void Add(SKPathBuilder path, Vector2[] points) =>
        path.AddPoly(Array.ConvertAll(points, static point => new SKPoint(point.X, point.Y)), close: true);

    public static SKPath Of(Vector2[] points)
    {
        using var builder = new SKPathBuilder();
        Add(builder, points);
        return builder.Detach();
    }
}
