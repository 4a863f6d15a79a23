/*
 * Lays a round glow over a canvas with a radial gradient and Screen blending, which brightens what
 * is there or leaves it, but does not darken it.
 */
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>Soft lights laid over what is there.</summary>
internal static class Flare
{
    public static void Paint(SKCanvas canvas, Vector2 center, float radius, Vector3 tone, float strength)
    {
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(center.X, center.Y), radius,
            [Tones.Color(Tones.Lighten(tone, new Vector3(0.5f)), strength), Tones.Color(tone, strength * 0.35f), Tones.Color(tone, 0)],
            [0, 0.3f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Screen };
        // Beyond the radius the gradient stays transparent, so the square's corners add nothing.
        canvas.DrawRect(center.X - radius, center.Y - radius, radius * 2, radius * 2, paint);
    }
}
