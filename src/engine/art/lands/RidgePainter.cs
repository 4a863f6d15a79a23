/*
 * Paints one ridge per call, chosen by its number, as a filled outline with a lighter layer on the
 * slopes towards the sun. Paint derives size, height and colours from how near the ridge is, and
 * crestOf turns noise into a line of points that both shapeOf and slopesOf read. Each outline runs
 * down past the lower edge, so callers have to paint far ridges before near ones. The random
 * source is used by crestOf first and slopesOf second, and that order is part of the result.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>Four ridges of mountains or dunes, each nearer one darker and rougher, with mist between them and light on their slopes.</summary>
internal static class RidgePainter
{
    public const int Count = 4;

    private const int steps = 140;

    /// <summary>
    /// Numbers run from 0, the farthest, to Count - 1, where near is 1. Each number has its own
    /// random sequence, so a ridge looks the same whether or not the others are painted.
    /// </summary>
    public static void Paint(ArtStage stage, int number)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 10 + number);
        var near = number / (Count - 1f);
        var relief = float.Lerp(0.2f, 0.13f, near);
        // Ridges stand closer together far away: number 1 has near = 0.33 and lies only 0.29 of
        // the way down to 0.9.
        var top = float.Lerp(stage.Horizon - 0.02f, 0.9f, near * (0.8f + 0.2f * near));
        var crest = crestOf(stage, ref random, near, top, relief);
        var tones = stage.TonesAt(stage.Width * float.Lerp(0.2f, 0.8f, near));
        var haze = Vector3.Lerp(tones.Main, tones.Light, 0.3f);
        var body = LandPainter.BodyAt(tones, near);
        var mist = Vector3.Lerp(body, haze, 0.5f * (1 - near * 0.8f));
        using var paint = Brush.Down(body, mist, top - relief * 0.7f, top + relief * 1.3f);
        using var shape = shapeOf(stage, crest);
        stage.Canvas.DrawPath(shape, paint);

        // Light falls on the slopes that face the sun and fades downwards.
        using var light = SKShader.CreateLinearGradient(
            new SKPoint(0, top - relief * 0.7f), new SKPoint(0, top + relief * 0.75f),
            [Tones.Color(tones.Light, 0.38f * (1 - near * 0.5f)), Tones.Color(tones.Light, 0)], SKShaderTileMode.Clamp);
        // The brush of the body is used again, with only its shader exchanged.
        paint.Shader = light;
        using var slopes = slopesOf(stage, ref random, crest, relief);
        stage.Canvas.DrawPath(slopes, paint);
    }

    private static SKPoint[] crestOf(ArtStage stage, ref ArtRandom random, float near, float top, float relief)
    {
        var noise = new Noise((uint)random.Next());
        var roughness = float.Lerp(0.38f, 0.6f, near);
        var length = float.Lerp(2.2f, 3.4f, near) * random.Range(0.8f, 1.25f);
        var isDune = stage.Land == Land.Dunes;
        // One point more than steps, so that the first lies at x = 0 and the last at the full
        // width.
        var crest = new SKPoint[steps + 1];

        for (var i = 0; i <= steps; i++)
        {
            var x = stage.Width * i / steps;

            // Wind leaves sharp crests on smooth dunes.
            var height = isDune ? 0.9f - MathF.Abs(noise.Layers(x * length * 0.7f, 2, 0.25f) - 0.5f) * 2.4f : noise.Layers(x * length, 5, roughness);
            // A height of 0.45 lies exactly at top, and 0.95 lies one relief above it, since
            // smaller y is higher.
            crest[i] = new SKPoint(x, top - (height - 0.45f) * relief * 2);
        }

        return crest;
    }

    private static SKPath shapeOf(ArtStage stage, SKPoint[] crest)
    {
        using var shape = new SKPathBuilder();
        // The polygon stays open, so the next lines go on from its last point and close the shape
        // below the picture.
        shape.AddPoly(crest, false);
        shape.LineTo(stage.Width, 1.01f);
        shape.LineTo(0, 1.01f);
        shape.Close();

        return shape.Detach();
    }

    private static SKPath slopesOf(ArtStage stage, ref ArtRandom random, SKPoint[] crest, float relief)
    {
        const int reach = 5;
        using var slopes = new SKPathBuilder();

        // The margin keeps isPeak inside the array: the last peak tried is 134, which reads up to
        // 139 of 140.
        for (var peak = reach; peak < steps - reach; peak++)
        {
            if (!isPeak(crest, peak, reach))
            {
                continue;
            }

            var toSun = stage.Sun.X > crest[peak].X ? 1 : -1;
            var foot = peak;

            // Walks down towards the sun, forgiving rises of up to 0.004 per step, and ends after
            // 26 steps at the latest or just before the ends of the crest.
            while (foot + toSun is > 0 and < steps && (crest[foot + toSun].Y >= crest[foot].Y - 0.004f) && Math.Abs(foot - peak) < 26)
            {
                foot += toSun;
            }

            slopes.MoveTo(crest[peak]);

            for (var i = peak; i != foot; i += toSun)
            {
                slopes.LineTo(crest[i + toSun]);
            }

            // Back along a jagged spur that runs down from the peak.
            var depth = relief * random.Range(0.5f, 0.9f);
            var bend = stage.Width / steps * toSun;

            for (var i = 4; i > 0; i--)
            {
                // The spur climbs back from the full depth at i = 4 to a quarter of it at i = 1.
                // Even points are pushed 1.6 steps towards the sun, which makes it jagged.
                var x = crest[peak].X + bend * (i * random.Range(-0.4f, 0.8f) + (i % 2 == 0 ? 1.6f : 0));
                slopes.LineTo(x, crest[peak].Y + depth * i / 4);
            }

            slopes.Close();
        }

        return slopes.Detach();
    }

    private static bool isPeak(SKPoint[] crest, int index, int reach)
    {
        for (var i = index - reach; i <= index + reach; i++)
        {
            // Equal heights pass, so neighbours on a flat top can each count as a peak and get a
            // slope of their own.
            if (crest[i].Y < crest[index].Y)
            {
                return false;
            }
        }

        return true;
    }
}
