/*
 * Paints a scene once into an image and shows it twice, upright and flipped below the shore. Paint
 * fills a surface of its own with sky, far ridge, mist and what paintAbove draws, copies it to the
 * stage, adds the reflection and lays paintDepth and paintGlints over it. The callback runs within
 * Paint and must draw on the stage it is given, or its work is missing from the reflection.
 */
using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>Water so calm that it shows once more what stands above it.</summary>
internal static class MirrorPainter
{
    private const int glints = 260;

    /// <param name="stage">The picture.</param>
    /// <param name="shore">At which height the water begins.</param>
    /// <param name="paintAbove">Paints what stands before the sky. It is given a picture of its own.</param>
    public static void Paint(ArtStage stage, float shore, Action<ArtStage> paintAbove)
    {
        // Width is counted in heights: 1.5 at a height of 800 makes 1200 by 800 pixels. At least 1
        // each, as Skia makes no surface without size.
        using var surface = SKSurface.Create(new SKImageInfo(Math.Max(1, (int)(stage.Width * stage.Height)), Math.Max(1, (int)stage.Height)));
        surface.Canvas.Scale(stage.Height);
        var above = new ArtStage(surface.Canvas, new SKSize(stage.Width * stage.Height, stage.Height), stage.Recipe);
        SkyPainter.Paint(above);
        RidgePainter.Paint(above, 0);
        Silhouette.PaintMist(above, 0.5f, shore, 0.3f);
        paintAbove(above);

        using var picture = surface.Snapshot();
        var bounds = new SKRect(0, 0, stage.Width, 1);
        var sampling = new SKSamplingOptions(SKFilterMode.Linear);
        stage.Canvas.DrawImage(picture, bounds, sampling);

        // Blurs more up and down than sideways, as ripples do.
        using var softly = SKImageFilter.CreateBlur(0.0015f, 0.007f);
        using var paint = new SKPaint { ImageFilter = softly };
        stage.Canvas.Save();
        // Has to come before the flip, while the rectangle still means upright coordinates.
        stage.Canvas.ClipRect(bounds with { Top = shore });
        stage.Canvas.Translate(0, shore);
        // Together with the moves around it, y becomes shore - 0.62 * (y - shore). With the shore
        // at 0.67 the top of the picture lands at about 1.09, past the lower edge; a shore above
        // about 0.62 is needed to fill the water.
        stage.Canvas.Scale(1, -0.62f);
        stage.Canvas.Translate(0, -shore);
        stage.Canvas.DrawImage(picture, bounds, sampling, paint);
        stage.Canvas.Restore();
        paintDepth(stage, shore);
        paintGlints(stage, shore);
    }

    private static void paintDepth(ArtStage stage, float shore)
    {
        var deep = stage.TonesAt(stage.Width / 2).Deep;
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, shore), new SKPoint(0, 1), [Tones.Color(deep, 0.12f), Tones.Color(deep * 0.5f, 0.88f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        stage.Canvas.DrawRect(0, shore, stage.Width, 1 - shore, paint);
    }

    private static void paintGlints(ArtStage stage, float shore)
    {
        var random = ArtRandom.For(stage.Recipe.Seed, 12);
        using var paint = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Plus };

        for (var i = 0; i < glints; i++)
        {
            // Most of them lie on the way to the sun.
            var depth = random.Unit();
            // Squaring crowds the glints near the shore: with the shore at 0.67, a draw of 0.5
            // gives 0.25 * 0.31 = 0.078.
            depth *= depth * (0.98f - shore);
            var isLit = random.Chance(0.62f);
            var spread = 0.05f + depth * 1.1f;
            // The sum of two draws gathers around the sun's x, and the spread widens with depth,
            // so the lit path opens towards the viewer.
            var x = isLit ? stage.Sun.X + (random.Unit() + random.Unit() - 1) * spread : random.Unit() * stage.Width;
            var length = random.Range(0.008f, 0.05f) * (0.4f + depth * 5);
            paint.Color = Tones.Color(stage.TonesAt(x).Light, random.Range(0.05f, isLit ? 0.5f : 0.14f));
            stage.Canvas.DrawRoundRect(x - length / 2, shore + 0.004f + depth, length, 0.0012f + depth * 0.006f, 0.001f, 0.001f, paint);
        }

        stage.Canvas.DrawRect(0, shore - 0.0008f, stage.Width, 0.0016f, paint);
    }
}
