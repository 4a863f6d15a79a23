using SkiaSharp;
using vrk.engine.drawing;

namespace vrk.engine.sdl;

/// <summary>Draws on the processors and copies the picture into the window.</summary>
internal sealed unsafe class SoftwareSurface(SDL_Window* window) : PictureSurface
{
    private StripSurface? surface;

    public override string Device => "Processor";

    public override bool IsLost => false;

    public override SKCanvas Begin(PixelSize size)
    {
        if (surface is null || surface.Size != new SKSizeI(size.Width, size.Height))
        {
            surface?.Dispose();
            surface = new StripSurface(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        }

        return surface.Begin();
    }

    public override SKImage Copy() => surface!.Copy();

    public override void Present()
    {
        surface!.End();
        using var pixels = surface.Pixels;
        var picture = SDL_CreateSurfaceFrom(
            pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);

        // The window's own surface is another one after each change of its size. A size that no longer fits is cut; the
        // next frame draws the right one.
        var shown = SDL_GetWindowSurface(window);

        if (shown != null)
        {
            SDL_BlitSurface(picture, null, shown, null);
            SDL_UpdateWindowSurface(window);
        }

        SDL_DestroySurface(picture);
    }

    public override void Dispose() => surface?.Dispose();
}
