/*
 * Paints the sky in layers, each over the last: a coarse field of colours from Sky, the stars,
 * then a sun, an eclipse or a moon. Positions are in units of the picture's height, and ArtStage
 * says where the sun stands and how large it is. Stars and sun draw from separate random sequences
 * of the same seed, so the number of stars doesn't change the moon's craters. Within a sequence
 * the order of draws counts: one more in the middle changes those after it.
 */
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>The sky with its stars and the sun or moon.</summary>
internal static class SkyPainter
{
    // The sky is soft everywhere: few points are calculated and the rest lies between them.
    private const int rows = 120;

    public static void Paint(ArtStage stage)
    {
        using var field = new ColorField(stage.Width, rows);
        var sky = new Sky(stage);

        for (var column = 0; column < field.Columns; column++)
        {
            // Divided by rows, as y is, so that a unit is equally long both ways. Tones depend on
            // x alone and are fetched once for the column.
            var x = (column + 0.5f) / rows;
            var tones = stage.TonesAt(x);

            for (var row = 0; row < rows; row++)
            {
                field[column, row] = sky.ColorAt(new Vector2(x, (row + 0.5f) / rows), tones);
            }
        }

        field.Paint(stage.Canvas);
        paintStars(stage);
        paintSun(stage);
    }

    private static void paintStars(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 2);
        using var paint = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Plus };

        for (var i = random.Whole(10, 60); i > 0; i--)
        {
            var x = random.Unit() * stage.Width;
            // The product of two draws leans towards 0, so more stars stand high up. They also
            // fade on the way down: at half the horizon's height a strength of 0.8 becomes 0.4.
            var y = random.Unit() * random.Unit() * stage.Horizon;
            var size = random.Range(0.0012f, 0.0035f);
            paint.Color = Tones.Color(stage.TonesAt(x).Light, random.Range(0.2f, 0.8f) * (1 - y / stage.Horizon));
            stage.Canvas.DrawCircle(x, y, size, paint);
        }
    }

    private static void paintSun(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 3);
        var tones = stage.TonesAt(stage.Sun.X);
        var white = Tones.Lighten(tones.Light, new Vector3(0.7f));

        if (stage.IsEclipsed)
        {
            // Here the flare comes first, so that the dark disc covers its middle; with a plain
            // sun it lies over the disc.
            Flare.Paint(stage.Canvas, stage.Sun, stage.SunRadius * 2.6f, tones.Light, 1);
            disc(stage, stage.Sun, stage.SunRadius, white, tones.Light);

            // That of a place has an even rim, as names stand in it.
            var most = stage.Place is null ? 0.12f : 0.01f;
            // The dark disc leaves a rim of 0.06 radii. Shifted sideways by 0.12, it leaves 0.18
            // on one side and none on the other; by 0.01, between 0.05 and 0.07.
            var shift = new Vector2(random.Range(-most, most), random.Range(-most, most)) * stage.SunRadius;
            disc(stage, stage.Sun + shift, stage.SunRadius * 0.94f, tones.Deep * 0.55f, Vector3.Lerp(tones.Deep, tones.Main, 0.3f));
        }
        else if (random.Chance(0.5f))
        {
            disc(stage, stage.Sun, stage.SunRadius, white, tones.Light);
            Flare.Paint(stage.Canvas, stage.Sun, stage.SunRadius * 3, tones.Light, 0.7f);
        }
        else
        {
            paintMoon(stage, ref random, tones, white);
        }
    }

    /// <summary>
    /// Takes the generator by ref, so the draws go on in the caller's sequence.
    /// </summary>
    private static void paintMoon(ArtStage stage, ref ArtRandom random, Tones tones, Vector3 white)
    {
        var radius = stage.SunRadius;
        disc(stage, stage.Sun, radius, white, tones.Light);
        using var crater = new SKPaint { IsAntialias = true, Color = Tones.Color(tones.Main, 0.16f) };

        for (var i = random.Whole(4, 8); i > 0; i--)
        {
            var (sin, cos) = MathF.SinCos(random.Range(0, MathF.Tau));
            var size = random.Range(0.07f, 0.26f);
            // A crater of size 0.2 has its centre at most 0.7 radii out and so ends by 0.9, within
            // the disc.
            var place = stage.Sun + new Vector2(sin, cos) * radius * random.Unit() * (0.9f - size);
            stage.Canvas.DrawCircle(place.X, place.Y, radius * size, crater);
        }

        // The side that the sun doesn't reach.
        var turn = random.Range(-0.6f, 0.6f);
        // Points to the nearer side of the picture. The gradient's centre lies opposite, at the
        // rim or just outside it, so the shade deepens towards this side.
        var side = new Vector2(stage.Sun.X < stage.Width / 2 ? -1 : 1, turn) * radius;
        using var shade = SKShader.CreateRadialGradient(
            new SKPoint(stage.Sun.X - side.X, stage.Sun.Y - side.Y), radius * 2.3f,
            [Tones.Color(tones.Deep, 0), Tones.Color(Vector3.Lerp(tones.Deep, tones.Main, 0.5f), 0.85f)],
            [random.Range(0.3f, 0.6f), 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shade };
        stage.Canvas.DrawCircle(stage.Sun.X, stage.Sun.Y, radius, paint);
    }

    private static void disc(ArtStage stage, Vector2 center, float radius, Vector3 middle, Vector3 rim)
    {
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(center.X, center.Y), radius, [Tones.Color(middle), Tones.Color(rim)], [0.45f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        stage.Canvas.DrawCircle(center.X, center.Y, radius, paint);
    }
}
