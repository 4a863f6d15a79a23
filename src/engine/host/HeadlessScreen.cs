/*
 * Draws into a surface in memory that Begin makes on first use and replaces once the size has
 * changed. A picture goes through Begin, then Copy if one is wanted, then Present; the last two
 * need the surface that Begin left.
 */
using SkiaSharp;
using vrk.engine.drawing;

namespace vrk.engine.host;

/// <summary>Draws on the processor. While nobody looks, which is how it starts, nothing is drawn at all.</summary>
public sealed class HeadlessScreen : IScreen, IDisposable
{
    private StripSurface? surface;

    public Vector2 Size { get; set; } = new(1920, 1080);

    public float DotsPerInch { get; set; } = 96;

    public float RefreshRate { get; set; } = 60;

    public bool IsWatched { get; set; }

    /// <summary>How many pictures were presented.</summary>
    public int Pictures { get; private set; }

    /// <summary>
    /// Compares whole pixels, as fractions are cut off: going from 1920.2 to 1920.9 wide keeps the
    /// surface.
    /// </summary>
    public bool IsStale => IsWatched && (surface is null || surface.Size != size);

    private SKSizeI size => new((int)Size.X, (int)Size.Y);

    public SKCanvas? Begin()
    {
        if (!IsWatched)
        {
            // Null tells Display to skip the picture, or to paint a surface of its own in
            // TakePicture.
            return null;
        }

        if (IsStale)
        {
            surface?.Dispose();
            surface = new StripSurface(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        }

        return surface!.Begin();
    }

    public SKImage Copy() => surface!.Copy();

    public void Present()
    {
        surface!.End();
        Pictures++;
    }

    public void Dispose() => surface?.Dispose();
}
