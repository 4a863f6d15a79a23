using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Copies of a picture, each half as large as the one before. Pieces that lean are drawn from them when they are small on the
/// screen: in perspective the library reads single pixels of the whole picture instead, and fine patterns would flicker.
/// </summary>
internal sealed class SmallerCopies(SKImage whole) : IDisposable
{
    private readonly List<SKImage> halves = [];

    /// <summary>The copy that is about as large as what shows.</summary>
    /// <param name="scale">Pixels on the screen for each pixel of the picture.</param>
    public SKImage At(float scale)
    {
        var best = whole;

        for (var i = 0; scale < 0.7f && Math.Min(best.Width, best.Height) > 1; i++, scale *= 2)
        {
            if (i == halves.Count)
            {
                halves.Add(halve(best));
            }

            best = halves[i];
        }

        return best;
    }

    public void Dispose()
    {
        foreach (var half in halves)
        {
            half.Dispose();
        }
    }

    private static SKImage halve(SKImage picture)
    {
        var info = new SKImageInfo(picture.Width / 2, picture.Height / 2, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        surface.Canvas.DrawImage(picture, info.Rect, new SKSamplingOptions(SKFilterMode.Linear));
        return surface.Snapshot();
    }
}
