using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>A rectangle with round corners that runs from one colour to the next. Clear colours let it fade out over what is below.</summary>
public sealed class Gradient : Visual
{
    private Color[] colors = [];
    private float angle;
    private float radius;
    private bool round;

    /// <summary>One colour or more, at equal distances.</summary>
    [Authored]
    public Color[] Colors
    {
        get => colors;
        set
        {
            if (!colors.AsSpan().SequenceEqual(value))
            {
                colors = value;
                Changed();
            }
        }
    }

    /// <summary>Where the colours run to, in degrees: 0 to the right, 90 downwards.</summary>
    [Authored]
    public float Angle
    {
        get => angle;
        set => Change(ref angle, value);
    }

    /// <summary>Of the corners.</summary>
    [Authored]
    public float Radius
    {
        get => radius;
        set => Change(ref radius, value);
    }

    /// <summary>The colours run from the middle outwards and end at the nearest edges, such as a glow.</summary>
    [Authored]
    public bool Round
    {
        get => round;
        set => Change(ref round, value);
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (colors.Length == 0)
        {
            return;
        }

        var paint = painter.Fill(ShownTint);
        using var shader = makeShader(size, ShownTint);
        paint.Shader = shader;
        var corner = MathF.Min(radius, MathF.Min(size.X, size.Y) / 2);
        painter.Canvas.DrawRoundRect(0, 0, size.X, size.Y, corner, corner, paint);
    }

    private SKShader makeShader(Vector2 size, Color tint)
    {
        // A paint with a shader takes only its opacity from its colour.
        var shades = Array.ConvertAll(colors, color => (color * tint with { A = 1 }).ToSkia());
        var middle = size / 2;

        if (shades.Length == 1)
        {
            return SKShader.CreateColor(shades[0], SKColorSpace.CreateSrgb());
        }

        if (round)
        {
            var scale = SKMatrix.CreateScale(middle.X, middle.Y).PostConcat(SKMatrix.CreateTranslation(middle.X, middle.Y));
            return SKShader.CreateRadialGradient(default, 1, shades, SKColorSpace.CreateSrgb(), colorPos: null, SKShaderTileMode.Clamp, scale);
        }

        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var reach = new Vector2(cos, sin) * (MathF.Abs(middle.X * cos) + MathF.Abs(middle.Y * sin));
        var (from, to) = (middle - reach, middle + reach);
        return SKShader.CreateLinearGradient(
            new SKPoint(from.X, from.Y), new SKPoint(to.X, to.Y), shades, SKColorSpace.CreateSrgb(), colorPos: null, SKShaderTileMode.Clamp);
    }
}
