/*
 * Paints a spell from back to front: rays, a flare, dashed circles, sometimes a ring of shards,
 * and last the figure that the recipe's words call for. One random source goes by reference
 * through the steps up to the shards, so each draw shifts those after it, and another order gives
 * other pictures for the same seeds. FigurePainter starts a source of its own, which keeps the
 * figure independent of these draws. Rays and shards are built in mirrored pairs by giving
 * direction an angle and its negative.
 */
using SkiaSharp;
using vrk.engine.art.figures;

namespace vrk.engine.art;

/// <summary>A spell: a sign of what it does before rays of light, in fine circles or a ring of shards.</summary>
internal static class SpellPainter
{
    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 21);
        // FigurePainter asks for its tones at the same place, so the sign and the light behind it
        // match.
        var tones = stage.TonesAt(stage.Width);
        var radius = stage.Size * random.Range(0.85f, 1);
        paintRays(stage, ref random, stage.Center, radius, tones);
        Flare.Paint(stage.Canvas, stage.Center, radius * 1.7f, tones.Light, 0.7f);
        paintCircles(stage, ref random, stage.Center, radius, tones);

        if (random.Chance(0.35f))
        {
            paintShards(stage, ref random, stage.Center, radius * 1.15f, tones);
        }

        FigurePainter.Paint(stage, FigureBook.Spells);
    }

    private static void paintRays(ArtStage stage, ref ArtRandom random, Vector2 center, float radius, Tones tones)
    {
        using var rays = new SKPathBuilder();
        var length = radius * 3.2f;

        for (var i = random.Whole(6, 11); i > 0; i--)
        {
            // Half a turn is enough, since each ray is drawn again on the other side. Angle 1 with
            // width 0.05 gives edges at 0.95 and 1.05, and at -0.95 and -1.05.
            var angle = random.Range(0, MathF.PI);
            var width = random.Range(0.012f, 0.06f);

            for (var side = -1; side <= 1; side += 2)
            {
                moveTo(rays, center);
                lineTo(rays, center + direction((angle - width) * side) * length);
                lineTo(rays, center + direction((angle + width) * side) * length);
                rays.Close();
            }
        }

        using var path = rays.Detach();
        // The light is gone at 0.98 of the length, before the straight outer edge of a ray: with
        // the greatest width, 0.06, its middle still lies at cos 0.06 = 0.998 of the length. A
        // shorter length here or a wider ray would show cut ends.
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(center.X, center.Y), length,
            [Tones.Color(tones.Light, 0.5f), Tones.Color(tones.Light, 0.2f), Tones.Color(tones.Light, 0)],
            [0, 0.45f, 0.98f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        stage.Canvas.DrawPath(path, paint);
    }

    /// <summary>The fine circles that the shards hang in.</summary>
    private static void paintCircles(ArtStage stage, ref ArtRandom random, Vector2 center, float radius, Tones tones)
    {
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, Color = Tones.Color(tones.Light, 0.7f) };

        for (var i = random.Whole(1, 3); i > 0; i--)
        {
            var dash = random.Range(0.004f, 0.06f);
            // The gap is 0.3 to 1 times the dash, so the line never has more gap than dash. The
            // last number shifts where the pattern starts.
            using var dashes = SKPathEffect.CreateDash([dash, dash * random.Range(0.3f, 1)], random.Unit() * dash);
            paint.PathEffect = dashes;
            paint.StrokeWidth = random.Range(0.002f, 0.007f);
            stage.Canvas.DrawCircle(center.X, center.Y, radius * random.Range(0.62f, 1.5f), paint);
        }
    }

    private static void paintShards(ArtStage stage, ref ArtRandom random, Vector2 center, float radius, Tones tones)
    {
        var pairs = random.Whole(4, 5);
        var gap = random.Range(0.15f, 0.8f);
        var isOpenAbove = random.Chance(0.6f);
        // Each side shares out half a circle less the gap. With 4 pairs and a gap of 0.34 a step
        // is about 0.7, the shards' middles lie at about 0.69 to 2.79, and the ring is open by
        // 0.34 on both sides of the axis.
        var step = (MathF.PI - gap) / pairs;

        // From slim blades to plates that nearly close the ring.
        var fill = random.Range(0.32f, 0.49f);
        var outward = random.Range(0.2f, 0.6f);
        var inward = random.Range(0.1f, 0.35f);
        var lean = random.Range(-0.5f, 0.5f) * step;
        // Two sides with four facets each make eight for a pair; keep this in step with the Add
        // calls below.
        var mesh = new FacetMesh(8 * pairs);
        using var outline = new SKPathBuilder();

        for (var i = 0; i < pairs; i++)
        {
            var angle = gap + step * (i + 0.5f);
            // Counting from the bottom instead moves the opening there.
            angle = isOpenAbove ? angle : MathF.PI - angle;
            // Drawn before the loop over the sides, so that both shards of a pair are alike. As
            // fill stays below 0.5, neighbours keep a gap between them on the ring.
            var half = step * fill * random.Range(0.85f, 1);
            var outer = radius * (1 + outward * random.Range(0.6f, 1.2f));
            var inner = radius * (1 - inward);

            for (var side = -1; side <= 1; side += 2)
            {
                // The tip moves with the lean and the inner point half as far against it, which
                // slants the blade while its two side corners stay on the ring.
                var tip = center + direction((angle + lean) * side) * outer;
                var low = center + direction((angle - lean * 0.5f) * side) * inner;
                var left = center + direction((angle - half) * side) * radius;
                var right = center + direction((angle + half) * side) * radius;
                // The only raised point. The four facets share it and fall to the flat outline, so
                // each faces the light differently.
                var top = new Vector3(center + direction(angle * side) * radius * 1.04f, radius * 0.16f);
                mesh.Add(top, new Vector3(tip, 0), new Vector3(left, 0));
                mesh.Add(top, new Vector3(left, 0), new Vector3(low, 0));
                mesh.Add(top, new Vector3(low, 0), new Vector3(right, 0));
                mesh.Add(top, new Vector3(right, 0), new Vector3(tip, 0));
                moveTo(outline, tip);
                lineTo(outline, left);
                lineTo(outline, low);
                lineTo(outline, right);
                outline.Close();
            }
        }

        using var path = outline.Detach();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.014f);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = Tones.Color(tones.Light, 0.8f) };
        // The blurred glow has to come before the facets, or it would veil them. The same path is
        // drawn once more afterwards, without blur, as a thin bright edge.
        stage.Canvas.DrawPath(path, paint);
        mesh.Paint(stage.Canvas, path, tones, stage.LightOn(center), center, radius * 1.5f);
        paint.MaskFilter = null;
        paint.IsStroke = true;
        paint.StrokeWidth = 0.003f;
        stage.Canvas.DrawPath(path, paint);
    }

    /// <summary>From the top, clockwise.</summary>
    private static Vector2 direction(float angle)
    {
        // Y grows downwards, so 0 gives (0, -1), straight up, and a quarter turn gives (1, 0). A
        // negative angle changes only the sign of x, which is what mirrors rays and shards.
        var (sin, cos) = MathF.SinCos(angle);

        return new Vector2(sin, -cos);
    }

    private static void moveTo(SKPathBuilder path, Vector2 point) => path.MoveTo(point.X, point.Y);

    private static void lineTo(SKPathBuilder path, Vector2 point) => path.LineTo(point.X, point.Y);
}
