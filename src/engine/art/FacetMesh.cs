using SkiaSharp;

namespace vrk.engine.art;

/// <summary>Triangles in space, lit from one side, seen from the front.</summary>
/// <param name="facets">How many there will be.</param>
internal sealed class FacetMesh(int facets)
{
    // How much darker a facet's lower end is: the ground swallows the light.
    private const float shade = 0.5f;

    private readonly List<Vector3> corners = new(3 * facets);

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
        var places = new SKPoint[corners.Count];
        var colors = new SKColor[corners.Count];
        light = Vector3.Normalize(light);

        for (var i = 0; i < corners.Count; i += 3)
        {
            var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
            var middle = (a + b + c) / 3;
            var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
            var lit = Math.Max(0, Vector3.Dot(normal.Z < 0 ? -normal : normal, light));
            var near = 1 - Math.Min(1, Vector2.Distance(new Vector2(middle.X, middle.Y), center) / reach);
            var tone = Vector3.Lerp(tones.Deep * 0.7f, tones.Main * 0.78f, lit * 0.9f);
            tone = Tones.Lighten(tone, tones.Light * (0.55f * lit * lit * lit + 0.2f * near * near));

            for (var corner = i; corner < i + 3; corner++)
            {
                var height = (corners[corner].Y - center.Y) / reach;
                places[corner] = new SKPoint(corners[corner].X, corners[corner].Y);
                colors[corner] = Tones.Color(tone * (1.08f - shade * Math.Clamp(height + 0.1f, 0, 1)));
            }
        }

        using var paint = new SKPaint { IsAntialias = true, Color = Tones.Color(tones.Deep * 0.6f) };
        canvas.DrawPath(outline, paint);
        canvas.Save();
        canvas.ClipPath(outline, antialias: true);
        paint.Color = SKColors.White;
        canvas.DrawVertices(SKVertexMode.Triangles, places, colors, paint);
        canvas.Restore();
    }
}
