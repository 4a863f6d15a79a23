using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// How the colours of a whole still are changed. It keeps the picture that comes out: without a graphics card, changing colours takes
/// ten times as long as showing them.
/// </summary>
internal sealed class Shade(float gray, Color shine) : IDisposable
{
    private SKImage? before;
    private SKImage? after;

    public SKColorFilter Filter { get; } = filterOf(gray, shine);

    public SKImage Of(SKImage picture)
    {
        if (before == picture)
        {
            return after!;
        }

        Forget();
        using var surface = SKSurface.Create(new SKImageInfo(picture.Width, picture.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var paint = new SKPaint { ColorFilter = Filter, BlendMode = SKBlendMode.Src };
        surface.Canvas.DrawImage(picture, 0, 0, default(SKSamplingOptions), paint);
        (before, after) = (picture, surface.Snapshot());
        return after;
    }

    public Color Of(Color color)
    {
        var bright = (0.3f * color.R) + (0.59f * color.G) + (0.11f * color.B);
        var lost = Color.Lerp(color, new Color(bright, bright, bright, color.A), gray);
        return new Color(lost.R + shine.R, lost.G + shine.G, lost.B + shine.B, color.A);
    }

    /// <summary>Gives up what it keeps.</summary>
    public void Forget()
    {
        after?.Dispose();
        before = after = null;
    }

    public void Dispose()
    {
        Filter.Dispose();
        Forget();
    }

    private static SKColorFilter filterOf(float gray, Color shine)
    {
        var (own, red, green, blue) = (1 - gray, 0.3f * gray, 0.59f * gray, 0.11f * gray);
        return SKColorFilter.CreateColorMatrix(
        [
            own + red, green, blue, 0, shine.R,
            red, own + green, blue, 0, shine.G,
            red, green, own + blue, 0, shine.B,
            0, 0, 0, 1, 0,
        ]);
    }
}
