using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>Colours that run through an area of this size.</summary>
/// <param name="Colors">Never changed in place.</param>
/// <param name="Angle">Null if they run from the middle outwards.</param>
internal readonly record struct GradientShape(Color[] Colors, Color Tint, Vector2 Size, float? Angle)
{
    public SKShader MakeShader()
    {
        // A paint with a shader takes only its opacity from its colour.
        var tint = Tint with { A = 1 };
        var shades = Array.ConvertAll(Colors, color => (color * tint).ToSkia());
        var middle = Size / 2;

        if (shades.Length == 1)
        {
            return SKShader.CreateColor(shades[0], SKColorSpace.CreateSrgb());
        }

        if (Angle is not { } angle)
        {
            var scale = SKMatrix.CreateScale(middle.X, middle.Y).PostConcat(SKMatrix.CreateTranslation(middle.X, middle.Y));
            return SKShader.CreateRadialGradient(default, 1, shades, SKColorSpace.CreateSrgb(), colorPos: null, SKShaderTileMode.Clamp, scale);
        }

        if (angle is 0 or 90)
        {
            return Stretch(shades, Size, lies: angle == 0);
        }

        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var reach = new Vector2(cos, sin) * (MathF.Abs(middle.X * cos) + MathF.Abs(middle.Y * sin));
        var (from, to) = (middle - reach, middle + reach);
        return SKShader.CreateLinearGradient(
            new SKPoint(from.X, from.Y), new SKPoint(to.X, to.Y), shades, SKColorSpace.CreateSrgb(), colorPos: null, SKShaderTileMode.Clamp);
    }

    /// <summary>
    /// Most run straight across or down. Without a graphics card one row of their pixels, stretched over the area, is drawn in a fifth of
    /// the time.
    /// </summary>
    /// <param name="shades">One colour or more, at equal distances.</param>
    /// <param name="size">Of the area.</param>
    /// <param name="lies">Whether they run across.</param>
    public static SKShader Stretch(SKColorF[] shades, Vector2 size, bool lies)
    {
        const int steps = 512;
        var info = new SKImageInfo(lies ? steps : 1, lies ? 1 : steps, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var row = SKSurface.Create(info);
        using var paint = new SKPaint();
        paint.Shader = SKShader.CreateLinearGradient(
            default, lies ? new SKPoint(steps, 0) : new SKPoint(0, steps), shades, SKColorSpace.CreateSrgb(), colorPos: null, SKShaderTileMode.Clamp);
        row.Canvas.DrawPaint(paint);
        using var picture = row.Snapshot();
        var scale = SKMatrix.CreateScale(size.X / info.Width, size.Y / info.Height);
        return picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), scale);
    }
}
