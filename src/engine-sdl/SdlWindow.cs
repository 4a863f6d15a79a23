using SkiaSharp;
using vrk.engine.drawing;

namespace vrk.engine.sdl;

internal sealed unsafe class SdlWindow : IWindow, IDisposable
{
    /// <summary>At least one of them is there on a Linux machine with a graphics card, a virtual machine's included.</summary>
    private static readonly string[] cards = ["/dev/dri", "/dev/nvidiactl", "/dev/dxg"];

    /// <summary>What the bar of a usual desktop and that of a window take of the screen's height, in the window's own measures.</summary>
    private const int usualBars = 70;

    private readonly PointerPicture pointer = new();

    public SdlWindow(string title, PixelSize size, PixelSize minimumSize, (PixelSize Size, WindowMode Mode)? last)
    {
        var flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

        size = withinScreen(size);

        // Seen only once it is as it should be.
        flags |= last is null ? 0 : SDL_WindowFlags.SDL_WINDOW_HIDDEN;

        if (!mayHaveCard)
        {
            // Finished pictures would go to the window by way of what stands in for a card.
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        }
        else
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, SDL_GL_CONTEXT_RESET_LOSE_CONTEXT);
            Handle = SDL_CreateWindow(title, size.Width, size.Height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        }

        // Some systems refuse the window itself when there is no graphics card to go with it.
        Handle = Handle != null ? Handle : SDL_CreateWindow(title, size.Width, size.Height, flags);

        if (Handle == null)
        {
            throw new SdlException("No window can be opened");
        }

        var (width, height) = toWindow(minimumSize);
        SDL_SetWindowMinimumSize(Handle, width, height);

        if (last is { } before)
        {
            if (hasRoomFor(before.Size))
            {
                SetMode(before.Mode, before.Size);
            }

            SDL_ShowWindow(Handle);
        }
    }

    public SDL_Window* Handle { get; }

    public WindowMode Mode =>
        (flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0 ? WindowMode.Windowed
        : SDL_GetWindowFullscreenMode(Handle) != null ? WindowMode.FullScreen
        : WindowMode.Borderless;

    public IReadOnlyList<PixelSize> FullScreenSizes
    {
        get
        {
            var sizes = new SortedSet<PixelSize>(Comparer<PixelSize>.Create(static (size, other) =>
                size.Width != other.Width ? size.Width.CompareTo(other.Width) : size.Height.CompareTo(other.Height)));
            using var modes = SDL_GetFullscreenDisplayModes(SDL_GetDisplayForWindow(Handle));

            for (var i = 0; i < (modes?.Count ?? 0); i++)
            {
                sizes.Add(sizeOf(modes![i]));
            }

            return [.. sizes];
        }
    }

    /// <summary>Whether some part of it may be in sight.</summary>
    public bool IsVisible =>
        (flags & (SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) == 0;

    public bool IsPointerVisible
    {
        get => SDL_CursorVisible();
        set
        {
            if (value)
            {
                SDL_ShowCursor();
            }
            else
            {
                SDL_HideCursor();
            }
        }
    }

    /// <summary>Pixels per unit of the window's own measures.</summary>
    public float Density => SDL_GetWindowPixelDensity(Handle) is > 0 and var density ? density : 1;

    /// <summary>
    /// Without a card, systems have the processor stand in for it. That takes long to begin, and then longer for each picture than drawing
    /// on the processor at once.
    /// </summary>
    private static bool mayHaveCard => !OperatingSystem.IsLinux() || Array.Exists(cards, Path.Exists);

    private SDL_WindowFlags flags => SDL_GetWindowFlags(Handle);

    public void Minimize() => SDL_MinimizeWindow(Handle);

    public void BringForward()
    {
        // One that fills the screen would be made smaller by it.
        if ((flags & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
        {
            SDL_RestoreWindow(Handle);
        }

        SDL_RaiseWindow(Handle);
    }

    /// <summary>Nothing depends on it, so a file that can't be read is no trouble.</summary>
    public void ShowIcon(string? file)
    {
        using var picture = file is null ? null : SKImage.FromEncodedData(file);

        if (picture is not null)
        {
            var icon = PointerPicture.Copy(picture);
            SDL_SetWindowIcon(Handle, icon);
            SDL_DestroySurface(icon);
        }
    }

    public void SetMode(WindowMode mode, PixelSize size)
    {
        var (width, height) = toWindow(size);

        if (mode == WindowMode.Windowed)
        {
            SDL_SetWindowFullscreen(Handle, false);

            // A window that fills the screen has no title bar yet.
            SDL_SyncWindow(Handle);

            // A maximised one has the size that the system gave it. Under Wayland a program that draws it in another is ended.
            if ((flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0)
            {
                SDL_RestoreWindow(Handle);
                SDL_SyncWindow(Handle);
            }

            place(width, height);
            return;
        }

        SDL_DisplayMode closest;
        var hasMode = mode == WindowMode.FullScreen
            && SDL_GetClosestFullscreenDisplayMode(SDL_GetDisplayForWindow(Handle), width, height, 0, true, &closest);
        SDL_SetWindowFullscreenMode(Handle, hasMode ? &closest : null);
        SDL_SetWindowFullscreen(Handle, true);
    }

    public void SetPointer(Picture? picture, Vector2 hotSpot) =>
        pointer.Set(picture.Exists() ? picture.Pixels : null, hotSpot);

    public void Dispose()
    {
        pointer.Dispose();
        SDL_DestroyWindow(Handle);
    }

    private static PixelSize sizeOf(in SDL_DisplayMode mode) =>
        new((int)MathF.Round(mode.w * mode.pixel_density), (int)MathF.Round(mode.h * mode.pixel_density));

    /// <summary>What reaches beyond the screen can't be pressed.</summary>
    private static PixelSize withinScreen(PixelSize size)
    {
        SDL_Rect screen;
        return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &screen) && screen is { w: > 0, h: > 0 }
            ? new PixelSize(Math.Min(size.Width, screen.w), Math.Min(size.Height, screen.h))
            : size;
    }

    /// <summary>Puts it into the middle of what the system leaves free. Whoever can't see its title bar can't move it, so it is no larger than that.</summary>
    private void place(int width, int height)
    {
        SDL_Rect free;

        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(Handle), &free) || free is not { w: > 0, h: > 0 })
        {
            SDL_SetWindowSize(Handle, width, height);
            return;
        }

        int top, left, bottom, right;
        SDL_GetWindowBordersSize(Handle, &top, &left, &bottom, &right);
        var (widest, highest) = (free.w - left - right, free.h - top - bottom);
        (width, height) = (Math.Min(width, widest), Math.Min(height, highest));
        SDL_SetWindowSize(Handle, width, height);

        // Where the system alone places windows, as with Wayland, it also keeps to itself how much its own bars take. This keeps it between them.
        if (!SDL_SetWindowPosition(Handle, free.x + left + ((widest - width) / 2), free.y + top + ((highest - height) / 2))
            && (width == widest || height > highest - usualBars))
        {
            SDL_MaximizeWindow(Handle);
        }
    }

    private bool hasRoomFor(PixelSize size)
    {
        var (width, height) = toWindow(size);
        SDL_Rect screen;
        return SDL_GetDisplayBounds(SDL_GetDisplayForWindow(Handle), &screen) && width <= screen.w && height <= screen.h;
    }

    private (int Width, int Height) toWindow(PixelSize size) =>
        ((int)MathF.Round(size.Width / Density), (int)MathF.Round(size.Height / Density));
}
