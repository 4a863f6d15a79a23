using SkiaSharp;

namespace vrk.engine.art;

internal static class Brush
{
    /// <summary>A colour that changes on the way down, from one height to another.</summary>
    public static SKPaint Down(Vector3 top, Vector3 bottom, float from, float to)
    {
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, from), new SKPoint(0, to), [Tones.Color(top), Tones.Color(bottom)], SKShaderTileMode.Clamp);
        return new SKPaint { IsAntialias = true, Shader = shader };
    }
}
