using SkiaSharp;

namespace vrk.engine.sdl;

/// <summary>The picture that shows where the mouse is.</summary>
internal sealed unsafe class PointerPicture : IDisposable
{
    private SKImage? picture;
    private Vector2 hotSpot;
    private SDL_Cursor* cursor;

    public void Set(SKImage? picture, Vector2 hotSpot)
    {
        if (this.picture == picture && this.hotSpot == hotSpot)
        {
            return;
        }

        (this.picture, this.hotSpot) = (picture, hotSpot);
        var old = cursor;
        cursor = picture is null ? null : make(picture, hotSpot);
        SDL_SetCursor(cursor == null ? SDL_GetDefaultCursor() : cursor);
        SDL_DestroyCursor(old);
    }

    public void Dispose() => Set(null, default);

    private static SDL_Cursor* make(SKImage picture, Vector2 hotSpot)
    {
        using var pixels = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        picture.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        var surface = SDL_CreateSurfaceFrom(
            pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        var made = SDL_CreateColorCursor(surface, (int)hotSpot.X, (int)hotSpot.Y);
        SDL_DestroySurface(surface);

        if (made == null)
        {
            Log.Warning(new SdlException("The system's pointer stays").Message);
        }

        return made;
    }
}
