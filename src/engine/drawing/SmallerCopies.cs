using SkiaSharp;

namespace vrk.engine.drawing;

/// <summary>
/// Copies of a picture, each half as large as the one before. Pieces are drawn from them when they are small on the screen: it takes less
/// time. Of one that leans the library would also read single pixels of the whole picture, and fine patterns would flicker.
/// </summary>
internal sealed class SmallerCopies(SKImage whole) : IDisposable
{
    private readonly List<SKImage> halves = [];

    /// <summary>The copy that is about as large as what shows.</summary>
    /// <param name="scale">Pixels on the screen for each pixel of the picture.</param>
    /// <param name="leans">Whether it moves with the camera: then it flickers less where it is a little blurred.</param>
    public SKImage At(float scale, bool leans)
    {
        var best = whole;

        for (var i = 0; scale < (leans ? 0.7f : 0.5f) && Math.Min(best.Width, best.Height) > 1; i++, scale *= 2)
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
