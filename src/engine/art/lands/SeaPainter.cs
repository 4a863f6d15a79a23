/*
 * Fills the picture from just below the horizon to its lower edge with a gradient, then scatters
 * flat ovals over it as waves. Two of three strokes are bright and keep near the sun's x, which
 * forms its path; the others are dull and spread wider. One paint serves both steps.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>Calm water up to the horizon, with the way that the sun lays over it.</summary>
internal static class SeaPainter
{
    private const int strokes = 90;

    public static void Paint(ArtStage stage)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 12);
        var tones = stage.TonesAt(stage.Width * 0.6f);
        var top = stage.Horizon + 0.05f;
        using var water = SKShader.CreateLinearGradient(
            new SKPoint(0, top), new SKPoint(0, 1),
            [Tones.Color(LandPainter.BodyAt(tones, 0.05f)), Tones.Color(LandPainter.BodyAt(tones, 0.45f)), Tones.Color(tones.Deep * 0.5f)],
            [0, 0.3f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = water, IsAntialias = true };
        stage.Canvas.DrawRect(0, top, stage.Width, 1 - top, paint);
        // Without this the strokes would take the gradient of the water instead of their own
        // colours.
        paint.Shader = null;

        for (var i = 0; i < strokes; i++)
        {
            // Waves look longer and thicker near the shore; most of them lie under the sun.
            var depth = random.Unit() * random.Unit();
            // The product of two lots is small more often than large, 0.25 on average, so strokes
            // crowd towards the horizon.
            var y = top + 0.004f + depth * (0.97f - top);
            var isLit = i % 3 != 0;
            var spread = isLit ? stage.SunRadius * (0.8f + depth * 2) : stage.Width;
            // Two lots added and reduced by 1 lie between -1 and 1 and mostly near 0, so strokes
            // gather below the sun.
            var x = stage.Sun.X + (random.Unit() + random.Unit() - 1) * spread;
            var length = (0.015f + depth * 0.11f) * random.Range(0.5f, 1.3f);
            var thickness = 0.0018f + depth * 0.007f;
            paint.Color = isLit
                ? Tones.Color(Tones.Lighten(tones.Light, new(0.3f)), random.Range(0.35f, 0.85f) * (1 - depth * 0.5f))
                : Tones.Color(tones.Main, 0.35f);
            // Length and thickness are radii, so a stroke is twice as wide and high as they say.
            stage.Canvas.DrawOval(x, y, length, thickness, paint);
        }
    }
}
