using SkiaSharp;

namespace vrk.engine.sdl;

/// <summary>Draws on the processor and copies the picture into the window.</summary>
internal sealed unsafe class SoftwareSurface(SDL_Window* window) : PictureSurface
{
    public override string Device => "Processor";

    public override bool IsLost => false;

    public override void Present()
    {
        using var pixels = Surface!.PeekPixels();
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

    protected override SKSurface Make(PixelSize size) =>
        SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
}
