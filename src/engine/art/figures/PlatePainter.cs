using SkiaSharp;

namespace vrk.engine.art.figures;

/// <summary>Paints one plate: facets around its bone, and light on the edges that face the sun.</summary>
internal sealed class PlatePainter
{
    private readonly ArtStage stage;
    private readonly Tones tones;

    // Around the plate, each with a joint on the way to the bone.
    private readonly Vector3[] outer;
    private readonly Vector3[] middle;
    private readonly Vector3[] bone;

    /// <param name="stage">The picture.</param>
    /// <param name="tones">Of what the plate is made of.</param>
    /// <param name="plate">As it is written.</param>
    /// <param name="outline">Its points on the stage.</param>
    /// <param name="cut">Says where the facets meet.</param>
    public PlatePainter(ArtStage stage, Tones tones, Plate plate, Vector2[] outline, ulong cut)
    {
        this.stage = stage;
        this.tones = tones;
        outer = new Vector3[outline.Length];
        middle = new Vector3[outline.Length];
        bone = new Vector3[outline.Length];
        var center = outline.Aggregate(Vector2.Add) / outline.Length;
        var along = plate.Cut == Cut.Whole ? Vector2.UnitY : directionOf(outline, center);
        var across = new Vector2(along.Y, -along.X);
        var height = outline.Max(point => MathF.Abs(Vector2.Dot(point - center, across)));

        for (var i = 0; i < outline.Length; i++)
        {
            // Taken from what is written, so that both halves are cut alike, on every machine.
            var random = new ArtRandom(cut ^ ArtRecipe.SeedOf(FormattableString.Invariant($"{MathF.Abs(plate.Outline[i].X):0.00} {plate.Outline[i].Y:0.00}")));
            var joint = center + along * Vector2.Dot(outline[i] - center, along) * 0.62f;
            bone[i] = new Vector3(joint, height * 0.75f);
            middle[i] = new Vector3(Vector2.Lerp(joint, outline[i], random.Range(0.4f, 0.64f)), height * random.Range(0.35f, 0.65f));
            outer[i] = new Vector3(outline[i], 0);
        }
    }

    /// <param name="center">Of the figure.</param>
    /// <param name="reach">How far the figure's own light reaches from there.</param>
    public void Paint(Vector2 center, float reach)
    {
        var light = stage.LightOn(center);
        var mesh = new FacetMesh(4 * outer.Length);
        using var edges = new SKPathBuilder();

        for (var i = 0; i < outer.Length; i++)
        {
            var next = (i + 1) % outer.Length;
            mesh.Add(bone[i], middle[i], middle[next]);
            mesh.Add(bone[i], middle[next], bone[next]);
            mesh.Add(middle[i], outer[i], outer[next]);
            mesh.Add(middle[i], outer[next], middle[next]);
            edges.MoveTo(bone[i].X, bone[i].Y);
            edges.LineTo(middle[i].X, middle[i].Y);
            edges.LineTo(outer[i].X, outer[i].Y);
        }

        using var outline = Outline.Of(Array.ConvertAll(outer, static point => new Vector2(point.X, point.Y)));
        using var lines = edges.Detach();
        using var rim = rimTowards(new Vector2(light.X, light.Y));
        mesh.Paint(stage.Canvas, outline, tones, light, center, reach);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round };
        stroke(lines, 0.002f, Tones.Color(tones.Light, 0.16f));
        stroke(outline, 0.002f, Tones.Color(tones.Light, 0.35f));
        stroke(rim, 0.0055f, Tones.Color(Tones.Lighten(tones.Light, new Vector3(0.2f)), 0.9f));

        void stroke(SKPath path, float width, SKColor color)
        {
            paint.StrokeWidth = width;
            paint.Color = color;
            stage.Canvas.DrawPath(path, paint);
        }
    }

    private SKPath rimTowards(Vector2 sun)
    {
        using var rim = new SKPathBuilder();
        var outward = MathF.Sign(area());

        for (var i = 0; i < outer.Length; i++)
        {
            var (from, to) = (outer[i], outer[(i + 1) % outer.Length]);
            var normal = new Vector2(to.Y - from.Y, from.X - to.X) * outward;

            if (Vector2.Dot(normal, sun) > 0.15f * normal.Length() * sun.Length())
            {
                rim.MoveTo(from.X, from.Y);
                rim.LineTo(to.X, to.Y);
            }
        }

        return rim.Detach();
    }

    /// <summary>Twice its size, negative if the points run the other way.</summary>
    private float area()
    {
        var sum = 0f;

        for (var i = 0; i < outer.Length; i++)
        {
            var (from, to) = (outer[i], outer[(i + 1) % outer.Length]);
            sum += from.X * to.Y - to.X * from.Y;
        }

        return sum;
    }

    /// <summary>The way in which the points lie farthest apart.</summary>
    private static Vector2 directionOf(Vector2[] outline, Vector2 center)
    {
        var (xx, xy, yy) = (0f, 0f, 0f);

        foreach (var point in outline)
        {
            var away = point - center;
            xx += away.X * away.X;
            xy += away.X * away.Y;
            yy += away.Y * away.Y;
        }

        var (sin, cos) = MathF.SinCos(0.5f * MathF.Atan2(2 * xy, xx - yy));
        return new Vector2(cos, sin);
    }
}
