using System.Numerics;
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>Triangles in space, lit from one side, seen from the front.</summary>
internal sealed class FacetMesh
{
    // Neighbours overlap a little: between edges that only touch, the background would shine through.
    private const float overlap = 0.0012f;

    private readonly List<Vector3> corners = [];

    public void Add(Vector3 a, Vector3 b, Vector3 c)
    {
        corners.Add(a);
        corners.Add(b);
        corners.Add(c);
    }

    /// <param name="outline">Nothing is painted beyond it.</param>
    /// <param name="light">Where the light comes from; z points at the one who looks.</param>
    /// <param name="reach">How far the figure's own light reaches from its centre.</param>
    public void Paint(SKCanvas canvas, SKPath outline, Tones tones, Vector3 light, Vector2 center, float reach)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Tones.Color(tones.Deep * 0.6f) };
        using var builder = new SKPathBuilder();
        light = Vector3.Normalize(light);
        canvas.DrawPath(outline, paint);
        canvas.Save();
        canvas.ClipPath(outline, antialias: true);

        for (var i = 0; i < corners.Count; i += 3)
        {
            var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
            var middle = (a + b + c) / 3;
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            var lit = Math.Max(0, Vector3.Dot(normal.Z < 0 ? -normal : normal, light));
            var near = 1 - Math.Min(1, Vector2.Distance(new Vector2(middle.X, middle.Y), center) / reach);
            var tone = Vector3.Lerp(tones.Deep * 0.45f, tones.Main * 0.75f, lit * 0.9f);
            paint.Color = Tones.Color(Tones.Lighten(tone, tones.Light * (0.55f * lit * lit * lit + 0.2f * near * near)));
            builder.MoveTo(grown(a, middle));
            builder.LineTo(grown(b, middle));
            builder.LineTo(grown(c, middle));
            builder.Close();
            using var facet = builder.Detach();
            canvas.DrawPath(facet, paint);
        }

        canvas.Restore();
    }

    private static SKPoint grown(Vector3 corner, Vector3 middle)
    {
        var away = new Vector2(corner.X - middle.X, corner.Y - middle.Y);
        away += away / (away.Length() + 0.0001f) * overlap;

        return new SKPoint(middle.X + away.X, middle.Y + away.Y);
    }
}
