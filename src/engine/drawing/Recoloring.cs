using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Changes the colours of a picture and keeps what comes out: without a graphics card, changing colours takes ten times as long as showing
/// them.
/// </summary>
/// <param name="filter">How. It is disposed with this.</param>
internal class Recoloring(SKColorFilter filter) : IDisposable
{
    private SKImage? before;
    private SKImage? after;

    public SKColorFilter Filter => filter;

    public SKImage Of(SKImage picture)
    {
        if (before == picture)
        {
            return after!;
        }

        Forget();
        using var surface = SKSurface.Create(new SKImageInfo(picture.Width, picture.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        using var paint = new SKPaint { ColorFilter = filter, BlendMode = SKBlendMode.Src };
        surface.Canvas.DrawImage(picture, 0, 0, default(SKSamplingOptions), paint);
        (before, after) = (picture, surface.Snapshot());
        return after;
    }

    /// <summary>Gives up what it keeps.</summary>
    public void Forget()
    {
        after?.Dispose();
        before = after = null;
    }

    public void Dispose()
    {
        filter.Dispose();
        Forget();
    }
}
