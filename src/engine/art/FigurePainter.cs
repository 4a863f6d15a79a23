/*
 * Paints one faceted, mirror-symmetric figure from a half outline that the picture's seed picks.
 * The constructor turns the outline into three rings of points in space, where equal indices in
 * spine, middle and outer form a rib. The painting steps only read these rings, and their order
 * matters, as later ones cover earlier ones: glow, facets, then eyes or core. One random sequence
 * runs through it all, so adding, dropping or moving a draw changes what a given seed yields.
 */
using System.Numerics;
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>The mirrored, faceted figure in the middle of the picture: a creature with lit eyes or a relic with a core.</summary>
internal sealed class FigurePainter
{
    private readonly ArtStage stage;
    private readonly Tones tones;
    private readonly Vector2 center;
    private readonly float size;
    private readonly Vector2 mark;
    private readonly float markSize;

    // Around the figure: the right half from top to bottom, then the left half upwards.
    private readonly Vector3[] outer;
    /// <summary>
    /// Indexed like the outer ring; x and y are in picture units, z is the height towards the
    /// viewer.
    /// </summary>
    private readonly Vector3[] middle;
    private readonly Vector3[] spine;

    private FigurePainter(ArtStage stage, FigureShape shape, ref ArtRandom random, float size)
    {
        this.stage = stage;
        this.size = size;
        tones = stage.TonesAt(stage.Width);
        center = new Vector2(stage.Width / 2, stage.Kind == ArtKind.Avatar ? 0.53f : 0.49f);
        var half = shape.Outline.Length;
        // The two ends lie on the axis and have no mirror image: 11 outline points give 20 around
        // the figure.
        var count = half * 2 - 2;
        outer = new Vector3[count];
        middle = new Vector3[count];
        spine = new Vector3[count];
        var stretch = new Vector2(random.Range(0.88f, 1.1f), random.Range(0.92f, 1.04f));
        mark = center + shape.Mark * stretch * size;
        markSize = shape.MarkSize * size;

        for (var i = 0; i < half; i++)
        {
            var jitter = new Vector2(random.Range(-0.06f, 0.06f), random.Range(-0.06f, 0.06f));
            // The ends move only up or down; a sideways shift would take them off the axis and
            // break the symmetry.
            var point = (shape.Outline[i] + (i == 0 || i == half - 1 ? new Vector2(0, jitter.Y) : jitter)) * stretch;
            // The spine is shorter than the outline: a point at y = 1 would have its bone at 0.7
            // and gets 0.6, one at -1 gets -0.5 instead of -0.7.
            var bone = new Vector2(0, Math.Clamp(point.Y * 0.7f, -0.5f, 0.6f));
            var joint = Vector2.Lerp(bone, point, random.Range(0.42f, 0.62f));
            place(outer, i, point, 0);
            place(middle, i, joint, random.Range(0.16f, 0.34f));
            place(spine, i, bone, 0.42f - 0.2f * MathF.Abs(bone.Y));
        }
    }

    public static void Paint(ArtStage stage, FigureShape[] shapes)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 20);
        var shape = shapes[random.Whole(0, shapes.Length - 1)];
        var size = random.Range(0.36f, 0.41f) * (stage.Kind == ArtKind.Avatar ? 1.12f : 1);

        // Wings stay inside a narrow picture.
        size = Math.Min(size, stage.Width * 0.42f);
        // By ref, so that the slant drawn below continues after the constructor's draws.
        var figure = new FigurePainter(stage, shape, ref random, size);
        figure.paintGlow();
        figure.paintFacets();

        // Creatures have their mark to the right of the axis and relics on it, so its x tells them
        // apart.
        if (shape.Mark.X > 0)
        {
            figure.paintEyes(random.Range(0.15f, 0.6f));
        }
        else
        {
            figure.paintCore();
        }
    }

    /// <summary>Sets a point of the right half and its mirror image. The ends of the axis have none.</summary>
    private void place(Vector3[] ring, int index, Vector2 point, float height)
    {
        ring[index] = new Vector3(center + point * size, height * size);

        // In a ring of 20, index 1 is mirrored to 19 and 9 to 11, while 0 and 10 are the ends. A
        // run over the right half thus fills the whole ring.
        if (index > 0 && index < ring.Length / 2)
        {
            ring[^index] = new Vector3(center + new Vector2(-point.X, point.Y) * size, height * size);
        }
    }

    private void paintGlow()
    {
        // Painted before the facets, which cover the inside of the blurred silhouette and leave
        // its soft rim.
        using var silhouette = pathOf(outer);
        using var paint = new SKPaint { IsAntialias = true };
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.018f);
        paint.MaskFilter = blur;
        paint.Color = Tones.Color(tones.Light, 0.8f);
        stage.Canvas.DrawPath(silhouette, paint);
    }

    private void paintFacets()
    {
        var mesh = new FacetMesh();
        using var edges = new SKPathBuilder();

        for (var i = 0; i < outer.Length; i++)
        {
            var next = (i + 1) % outer.Length;
            // Two triangles fill the quad from spine to middle, two more the one from middle to
            // outer. Their winding is free, because the mesh turns each normal towards the viewer.
            mesh.Add(spine[i], middle[i], middle[next]);
            mesh.Add(spine[i], middle[next], spine[next]);
            mesh.Add(middle[i], outer[i], outer[next]);
            mesh.Add(middle[i], outer[next], middle[next]);
            edges.MoveTo(spine[i].X, spine[i].Y);
            edges.LineTo(middle[i].X, middle[i].Y);
            edges.LineTo(outer[i].X, outer[i].Y);
        }

        using var silhouette = pathOf(outer);
        mesh.Paint(stage.Canvas, silhouette, tones, stage.LightOn(center), center, size);
        using var path = edges.Detach();
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(center.X, center.Y), size * 1.1f,
            [Tones.Color(tones.Light, 0.1f), Tones.Color(tones.Light, 0.7f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint
        {
            IsAntialias = true, IsStroke = true, StrokeWidth = 0.003f, Shader = shader, StrokeJoin = SKStrokeJoin.Round,
        };
        // Where the outline is hollow a rib can run outside it, hence the clip. It is lifted
        // before the silhouette is stroked, or only the inner half of that line would show.
        stage.Canvas.Save();
        stage.Canvas.ClipPath(silhouette, antialias: true);
        stage.Canvas.DrawPath(path, paint);
        stage.Canvas.Restore();
        stage.Canvas.DrawPath(silhouette, paint);
    }

    private void paintEyes(float slant)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            var x = center.X + side * (mark.X - center.X);
            var y = mark.Y;
            Light.Flare(stage.Canvas, new Vector2(x, y), markSize * 2.2f, tones.Light, 0.9f);

            using var eye = new SKPathBuilder();
            // Starts at the corner nearest the axis. With a markSize of 0.06 and a slant of 0.5 it
            // lies 0.03 below the eye's middle and the far corner 0.03 above, so both eyes rise
            // outwards.
            eye.MoveTo(x - side * markSize, y + markSize * slant);
            eye.QuadTo(x, y - markSize * 0.5f, x + side * markSize, y - markSize * slant);
            eye.QuadTo(x + side * markSize * 0.1f, y + markSize * 0.6f, x - side * markSize, y + markSize * slant);
            using var path = eye.Detach();
            using var paint = new SKPaint { IsAntialias = true, Color = Tones.Color(Tones.Lighten(tones.Light, new Vector3(0.75f))) };
            stage.Canvas.DrawPath(path, paint);
        }
    }

    private void paintCore()
    {
        var mesh = new FacetMesh();
        var tip = new Vector3(mark.X, mark.Y, markSize);
        var ring = new Vector3[6];

        for (var i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / ring.Length);
            ring[i] = new Vector3(mark.X + sin * markSize * 0.8f, mark.Y - cos * markSize, 0);
        }

        for (var i = 0; i < ring.Length; i++)
        {
            mesh.Add(tip, ring[i], ring[(i + 1) % ring.Length]);
        }

        // This flare lies under the stone as a halo; the smaller one after the mesh brightens the
        // stone itself.
        Light.Flare(stage.Canvas, mark, markSize * 3.6f, tones.Light, 0.9f);
        var bright = new Tones(Tones.Lighten(tones.Light, new Vector3(0.3f)), tones.Light, Vector3.One);
        using var outline = pathOf(ring);
        mesh.Paint(stage.Canvas, outline, bright, stage.LightOn(center), mark, markSize);
        Light.Flare(stage.Canvas, mark, markSize * 1.5f, tones.Light, 0.8f);
    }

    /// <summary>
    /// Drops the depth. The ring needs at least one point, and the caller disposes the path.
    /// </summary>
    private static SKPath pathOf(Vector3[] ring)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(ring[0].X, ring[0].Y);

        foreach (var point in ring.AsSpan(1))
        {
            builder.LineTo(point.X, point.Y);
        }

        builder.Close();

        return builder.Detach();
    }
}
