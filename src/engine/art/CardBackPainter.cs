/*
 * Draws a card back that looks the same after half a turn. Paint works from back to front: ground
 * with rays, circles, two large stars, a flare and a small star, the two signs and last the frame.
 * Rays and stars get their points from one helper that turns an angle around the centre into a
 * position. A single random source passes through the steps by reference, so adding, dropping or
 * moving a draw changes what follows it.
 */
using SkiaSharp;
using vrk.engine.art.figures;

namespace vrk.engine.art;

/// <summary>The back of a card: a faceted star within fine circles between two signs, alike above and below, in a golden frame.</summary>
internal static class CardBackPainter
{
    private static readonly Vector3 gold = Tones.Of(new SKColor(0xFFE3AE4C));

    public static void Paint(ArtStage stage)
    {
        // Part 50 keeps these numbers apart from those of ArtComposition, which uses part 0, and
        // ArtStage, which uses part 4.
        var random = ArtRandom.For(stage.Recipe.Seed, 50);
        // Taken once, at the middle, where both colours count equally: (0.5 - 0.25) * 2 is 0.5,
        // and smoothing leaves it there. Tones that ran from left to right would show which way up
        // the card lies.
        var tones = stage.TonesAt(stage.Width / 2);
        var center = new Vector2(stage.Width / 2, 0.5f);
        paintGround(stage, tones, center);
        paintCircles(stage, ref random, tones, center);

        // Two stars, the lower one turned by half a point. An even number of points looks the same upside down.
        var points = random.Whole(4, 6) * 2;
        // At most 0.4 of the width, so even the rear star, 1.12 times as large, reaches only 0.448
        // and stays within the half width of 0.5.
        var reach = stage.Width * random.Range(0.34f, 0.4f);
        var waist = random.Range(0.4f, 0.62f);
        paintStar(stage, tones, center, points, reach * 1.12f, waist, MathF.PI / points);
        paintStar(stage, tones, center, points, reach, waist * 0.8f, 0);
        Flare.Paint(stage.Canvas, center, reach * 0.7f, tones.Light, 0.7f);
        paintStar(stage, new Tones(tones.Light, tones.Main, Vector3.One), center, points, reach * 0.3f, 0.7f, 0);
        paintSigns(stage, ref random, center);
        paintFrame(stage);
    }

    /// <summary>A sign above the stars, and once more below for who sits on the other side.</summary>
    private static void paintSigns(ArtStage stage, ref ArtRandom random, Vector2 center)
    {
        var sign = FigureBook.Signs.Find(stage.Recipe.Words, ref random);
        var painter = new FigurePainter(stage, new FigurePlace(new Vector2(center.X, 0.175f), stage.Width * 0.15f));

        for (var i = 0; i < 2; i++)
        {
            // A copy of the struct, so that both signs are painted from the same random state and
            // come out alike. Passing the original would move it on after the first.
            var cut = random;
            painter.PaintGlow(sign);
            painter.PaintPlates(sign, ref cut);
            // The first turn puts the second sign at height 1 - 0.175 = 0.825, upside down. The
            // second completes 360 degrees, so the frame is painted on an unturned canvas.
            stage.Canvas.RotateDegrees(180, center.X, center.Y);
        }
    }

    private static void paintGround(ArtStage stage, Tones tones, Vector2 center)
    {
        using var ground = SKShader.CreateRadialGradient(
            new SKPoint(center.X, center.Y), 0.62f,
            [Tones.Color(Vector3.Lerp(tones.Deep, tones.Main, 0.6f)), Tones.Color(tones.Deep), Tones.Color(tones.Deep * 0.4f)],
            [0, 0.6f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = ground };
        stage.Canvas.DrawRect(0, 0, stage.Width, 1, paint);

        // Rays of the same width all around.
        const int count = 32;
        using var rays = new SKPathBuilder();

        for (var i = 0; i < count; i++)
        {
            rays.MoveTo(center.X, center.Y);
            // A step is 360 / 32 = 11.25 degrees and a ray fills half of it. Length 1 reaches
            // beyond the corners, which lie at most about 0.71 from the centre while the card is
            // no wider than high; the clip set by the caller cuts off the rest.
            rays.LineTo(at(center, (i - 0.25f) * MathF.Tau / count, 1));
            rays.LineTo(at(center, (i + 0.25f) * MathF.Tau / count, 1));
            rays.Close();
        }

        using var path = rays.Detach();
        paint.Shader = null;
        paint.IsAntialias = true;
        paint.Color = Tones.Color(tones.Main, 0.1f);
        stage.Canvas.DrawPath(path, paint);
    }

    private static void paintCircles(ArtStage stage, ref ArtRandom random, Tones tones, Vector2 center)
    {
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true };

        for (var i = 0; i < 6; i++)
        {
            // Dashes that come out even and start on the axis.
            var radius = stage.Width * (0.2f + i * 0.075f);
            // The count is a multiple of 4, from 16 to 80, so the pattern repeats with each
            // quarter turn and survives half a turn.
            var dash = MathF.Tau * radius / (random.Whole(4, 20) * 4);
            // The phase of 0.3 is half of the drawn 0.6, so the circle starts in the middle of a
            // dash.
            using var dashes = SKPathEffect.CreateDash([dash * 0.6f, dash * 0.4f], dash * 0.3f);
            // Drawn for each circle, dashed or not, so a circle takes three random numbers either
            // way.
            paint.PathEffect = random.Chance(0.6f) ? dashes : null;
            paint.StrokeWidth = random.Range(0.0015f, 0.005f);
            paint.Color = Tones.Color(i % 2 == 0 ? tones.Light : gold, 0.45f);
            // The radii run from 0.2 to 0.575 of the width, so the last circle is cut off at the
            // sides.
            stage.Canvas.DrawCircle(center.X, center.Y, radius, paint);
        }
    }

    /// <summary>Every point is light on one side and dark on the other, so that no light comes from above or below.</summary>
    private static void paintStar(
        ArtStage stage, Tones tones, Vector2 center, int points, float reach, float waist, float turn)
    {
        using var outline = new SKPathBuilder();
        using var bright = new SKPathBuilder();
        var half = MathF.PI / points;

        for (var i = 0; i < points; i++)
        {
            var angle = turn + i * half * 2;
            var before = at(center, angle - half, reach * waist);
            var tip = at(center, angle, reach);

            if (i == 0)
            {
                outline.MoveTo(before);
            }
            else
            {
                outline.LineTo(before);
            }

            outline.LineTo(tip);
            // This triangle covers the half of the point before its tip. The other half is left
            // out and keeps the dark fill of the whole shape, which is why that is painted first.
            bright.MoveTo(center.X, center.Y);
            bright.LineTo(before);
            bright.LineTo(tip);
            bright.Close();
        }

        outline.Close();
        using var shape = outline.Detach();
        using var sides = bright.Detach();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.012f);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = Tones.Color(tones.Light, 0.7f) };
        stage.Canvas.DrawPath(shape, paint);
        paint.MaskFilter = null;
        fill(stage, paint, shape, center, reach, tones.Deep * 0.5f, Vector3.Lerp(tones.Deep, tones.Main, 0.5f));
        fill(stage, paint, sides, center, reach, tones.Main, Vector3.Lerp(tones.Main, tones.Light, 0.7f));
        paint.IsStroke = true;
        paint.StrokeWidth = 0.002f;
        paint.Color = Tones.Color(tones.Light, 0.8f);
        stage.Canvas.DrawPath(shape, paint);
    }

    private static void fill(
        ArtStage stage, SKPaint paint, SKPath path, Vector2 center, float reach, Vector3 inner, Vector3 outer)
    {
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(center.X, center.Y), reach, [Tones.Color(inner), Tones.Color(outer)], SKShaderTileMode.Clamp);
        paint.Shader = shader;
        stage.Canvas.DrawPath(path, paint);
        // The shader is disposed on return, so the paint must let go of it. The outline that
        // follows also needs the plain colour, which a shader would replace.
        paint.Shader = null;
    }

    private static void paintFrame(ArtStage stage)
    {
        // Dark at both corners and light halfway, so half a turn gives the same run of tones.
        using var metal = SKShader.CreateLinearGradient(
            new SKPoint(0, 0), new SKPoint(stage.Width, 1),
            [Tones.Color(gold * 0.55f), Tones.Color(Tones.Lighten(gold, new Vector3(0.35f))), Tones.Color(gold * 0.55f)],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, Shader = metal };

        // Strokes lie half on each side of their line: the broad one covers 0.004 to 0.02 from the
        // edge.
        foreach (var (inset, width) in stackalloc[] { (0.012f, 0.016f), (0.034f, 0.003f) })
        {
            paint.StrokeWidth = width;
            stage.Canvas.DrawRoundRect(inset, inset, stage.Width - inset * 2, 1 - inset * 2, 0.03f, 0.03f, paint);
        }
    }

    private static SKPoint at(Vector2 center, float angle, float distance)
    {
        // Angle 0 points up and angles grow clockwise, since heights grow downwards: a quarter
        // turn lies to the right of the centre.
        var (sin, cos) = MathF.SinCos(angle);

        return new SKPoint(center.X + sin * distance, center.Y - cos * distance);
    }
}
