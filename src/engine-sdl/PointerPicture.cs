/*
 * Shows an image as the system's pointer, or the system's default one when there is no image or no
 * cursor can be made of it. Set does the work through make and Copy and owns the one cursor in
 * use; Dispose is a Set to nothing.
 */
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
        // A picture that could not become a cursor is remembered as well, so it is not tried again
        // until something else is set.
        if (this.picture == picture && this.hotSpot == hotSpot)
        {
            return;
        }

        (this.picture, this.hotSpot) = (picture, hotSpot);
        // The old cursor is destroyed only after another has taken its place, so the one on show
        // is never freed.
        var old = cursor;
        cursor = picture is null ? null : make(picture, hotSpot);
        SDL_SetCursor(cursor == null ? SDL_GetDefaultCursor() : cursor);
        SDL_DestroyCursor(old);
    }

    public void Dispose() => Set(null, default);

    /// <summary>What the system takes pictures as. Whoever asks destroys it.</summary>
    public static SDL_Surface* Copy(SKImage picture)
    {
        var copy = SDL_CreateSurface(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        // ARGB8888 names the bits of a whole 32-bit number; on a little-endian processor its bytes
        // lie as blue, green, red, alpha, hence Bgra8888. SDL expects colours that are not
        // multiplied by alpha.
        picture.ReadPixels(new SKImageInfo(copy->w, copy->h, SKColorType.Bgra8888, SKAlphaType.Unpremul), copy->pixels, copy->pitch, 0, 0);
        return copy;
    }

    private static SDL_Cursor* make(SKImage picture, Vector2 hotSpot)
    {
        var surface = Copy(picture);
        var made = SDL_CreateColorCursor(surface, (int)hotSpot.X, (int)hotSpot.Y);
        SDL_DestroySurface(surface);

        if (made == null)
        {
            Log.Warning(new SdlException("The system's pointer stays").Message);
        }

        return made;
    }
}
