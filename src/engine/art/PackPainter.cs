/*
 * Paints a card pack in units where the picture is one high. Paint makes the toothed outline
 * first, since the shadow and the clip both need it, then has ArtPainter fill the body and lays
 * the foil over that picture. The clip is what cuts picture, seams and sheen to the teeth, so they
 * have to be drawn between the second Save and its Restore.
 */
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>A pack of cards in its foil, with a spell's picture on it.</summary>
internal static class PackPainter
{
    private const float seam = 0.075f;
    private const int teeth = 22;

    public static void Paint(ArtStage stage)
    {
        var body = new SKRect(0.03f, 0.025f, stage.Width - 0.03f, 0.965f);
        using var outline = outlineOf(body);
        using var paint = new SKPaint { IsAntialias = true };
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.01f);
        // The blur spreads beyond the outline, so the shadow is drawn before the clip is set.
        paint.MaskFilter = blur;
        paint.Color = new SKColor(0, 0, 0, 130);
        stage.Canvas.Save();
        stage.Canvas.Translate(0, 0.01f);
        stage.Canvas.DrawPath(outline, paint);
        stage.Canvas.Restore();

        stage.Canvas.Save();
        stage.Canvas.ClipPath(outline, antialias: true);
        // The copy differs only in its kind: the seed stays the pack's own, and stage.Recipe is
        // left as it was.
        ArtPainter.Draw(stage.Canvas, body, stage.Recipe with { Kind = ArtKind.Spell });
        paintFoil(stage, body);
        stage.Canvas.Restore();
    }

    /// <summary>
    /// Runs clockwise from the left edge; the caller disposes of the path. Tips touch the edges of
    /// body and notches lie half a tooth inside, so half a tooth must stay smaller than seam.
    /// </summary>
    private static SKPath outlineOf(SKRect body)
    {
        using var outline = new SKPathBuilder();
        var tooth = body.Width / teeth;
        outline.MoveTo(body.Left, body.Top + tooth / 2);

        for (var i = 0; i < teeth; i++)
        {
            outline.LineTo(body.Left + (i + 0.5f) * tooth, body.Top);
            outline.LineTo(body.Left + (i + 1) * tooth, body.Top + tooth / 2);
        }

        // The foil is drawn in a little between its seams.
        outline.LineTo(body.Right, body.Top + seam);
        // A quadratic curve comes only halfway to its control point: the side is drawn in by
        // 0.008, not 0.016.
        outline.QuadTo(body.Right - 0.016f, body.MidY, body.Right, body.Bottom - seam);

        for (var i = teeth - 1; i >= 0; i--)
        {
            outline.LineTo(body.Left + (i + 1) * tooth, body.Bottom - tooth / 2);
            outline.LineTo(body.Left + (i + 0.5f) * tooth, body.Bottom);
        }

        outline.LineTo(body.Left, body.Bottom - tooth / 2);
        outline.LineTo(body.Left, body.Bottom - seam);
        outline.QuadTo(body.Left + 0.016f, body.MidY, body.Left, body.Top + seam);
        outline.Close();

        return outline.Detach();
    }

    private static void paintFoil(ArtStage stage, SKRect body)
    {
        var tones = stage.TonesAt(stage.Width / 2);
        using var paint = new SKPaint { IsAntialias = true };

        // Both seams: dark bands with fine ribs.
        foreach (var top in stackalloc[] { body.Top, body.Bottom - seam })
        {
            using var band = SKShader.CreateLinearGradient(
                new SKPoint(0, top), new SKPoint(0, top + seam),
                [Tones.Color(Vector3.Lerp(tones.Deep, tones.Main, 0.8f)), Tones.Color(Vector3.Lerp(tones.Deep, tones.Main, 0.3f))], SKShaderTileMode.Clamp);
            paint.Shader = band;
            stage.Canvas.DrawRect(body.Left, top, body.Width, seam, paint);
            // With a shader set, the ribs' own colours wouldn't show.
            paint.Shader = null;

            // Ribs are half a tooth apart, so even ones start at the notches and odd ones at the
            // tips.
            for (var i = 1; i < teeth * 2; i++)
            {
                paint.Color = i % 2 == 0 ? new SKColor(0, 0, 0, 60) : new SKColor(255, 255, 255, 34);
                stage.Canvas.DrawRect(body.Left + i * body.Width / teeth / 2, top, 0.003f, seam, paint);
            }
        }

        // Light runs over the foil in stripes from top to bottom.
        using var sheen = SKShader.CreateLinearGradient(
            new SKPoint(body.Left, 0), new SKPoint(body.Right, 0.12f),
            [
                new SKColor(0, 0, 0, 130), new SKColor(255, 255, 255, 46), new SKColor(255, 255, 255, 0),
                new SKColor(255, 255, 255, 0), new SKColor(255, 255, 255, 70), new SKColor(255, 255, 255, 0), new SKColor(0, 0, 0, 150),
            ],
            [0, 0.08f, 0.2f, 0.68f, 0.78f, 0.84f, 1], SKShaderTileMode.Clamp);
        paint.Shader = sheen;
        stage.Canvas.DrawRect(body, paint);
    }
}
