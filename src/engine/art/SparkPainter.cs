/*
 * Adds the finishing touches to a picture whose height is 1 and whose width is stage.Width.
 * PaintSparks scatters glowing dots by lots from the recipe's seed; PaintVignette draws no lots
 * and lays one radial gradient over the whole picture. Neither needs the other, but both blend
 * with what is on the canvas already.
 */
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>Sparks that float in front of everything, and the dark corners that hold the picture together.</summary>
internal static class SparkPainter
{
    public static void PaintSparks(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 30);
        using var paint = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Screen };

        for (var i = random.Whole(18, 34); i > 0; i--)
        {
            var place = new Vector2(random.Unit() * stage.Width, random.Range(0.12f, 0.96f));
            // Multiplying two lots favours small sparks: 0.5 and 0.5 give 0.0033, while the
            // largest come near 0.0078.
            var size = 0.0018f + 0.006f * random.Unit() * random.Unit();
            var tones = stage.TonesAt(place.X);
            paint.Color = Tones.Color(tones.Light, 0.07f);

            // The faint discs shrink from 4.5 to 1.8 times the size and overlap, so the glow grows
            // towards the middle.
            for (var halo = 5; halo > 1; halo--)
            {
                stage.Canvas.DrawCircle(place.X, place.Y, size * halo * 0.9f, paint);
            }

            paint.Color = Tones.Color(Tones.Lighten(tones.Light, new Vector3(0.5f)), random.Range(0.5f, 1));
            stage.Canvas.DrawCircle(place.X, place.Y, size, paint);
        }
    }

    public static void PaintVignette(ArtStage stage, float strength)
    {
        var tones = stage.TonesAt(stage.Width / 2);
        var dark = tones.Deep * 0.25f;
        // The radius is half the picture's diagonal and a little more, so full strength is reached
        // only about the corners; the inner half stays clear.
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(stage.Width / 2, 0.46f), MathF.Sqrt(stage.Width * stage.Width + 1) / 2 * 1.04f,
            [Tones.Color(dark, 0), Tones.Color(dark, strength * 0.25f), Tones.Color(dark, strength)],
            [0.5f, 0.75f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        stage.Canvas.DrawRect(0, 0, stage.Width, 1, paint);
    }
}
