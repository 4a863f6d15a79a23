using SkiaSharp;

namespace vrk.engine.art.lands;

/// <summary>Dark shapes before the light, and the mist between them.</summary>
internal static class Silhouette
{
    /// <param name="stage">The picture.</param>
    /// <param name="top">Its colour at the height <paramref name="from"/>.</param>
    /// <param name="bottom">Its colour at the height <paramref name="to"/>.</param>
    /// <param name="from">Where the colour begins to change.</param>
    /// <param name="to">Where it ends.</param>
    /// <param name="corners">All around.</param>
    public static void Fill(ArtStage stage, Vector3 top, Vector3 bottom, float from, float to, params ReadOnlySpan<SKPoint> corners)
    {
        using var path = Outline.Of(corners);
        using var paint = Brush.Down(top, bottom, from, to);
        stage.Canvas.DrawPath(path, paint);
    }

    /// <summary>Gets thicker on the way down.</summary>
    public static void PaintMist(ArtStage stage, float top, float bottom, float strength)
    {
        var tones = stage.TonesAt(stage.Width / 2);
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, top), new SKPoint(0, bottom),
            [Tones.Color(tones.Light, 0), Tones.Color(Vector3.Lerp(tones.Main, tones.Light, 0.5f), strength)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        stage.Canvas.DrawRect(0, top, stage.Width, bottom - top, paint);
    }
}
