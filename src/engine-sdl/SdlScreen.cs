using SkiaSharp;

namespace vrk.engine.sdl;

/// <summary>
/// The window's contents. They are drawn on the graphics card if that works, else on the processor; a card that fails in
/// the middle of the game is replaced without the game noticing.
/// </summary>
internal sealed unsafe class SdlScreen : IScreen, IDisposable
{
    private const float dotsPerInchAtFullScale = 96;

    /// <summary>A card that is lost this often is not tried again.</summary>
    private const int mostLosses = 3;

    private readonly SDL_Window* window;
    private PictureSurface surface;
    private PixelSize size;
    private bool isStale = true;
    private int losses;

    public SdlScreen(SDL_Window* window)
    {
        this.window = window;
        surface = connect();
        Measure();
    }

    public Vector2 Size => new(size.Width, size.Height);

    public float DotsPerInch => dotsPerInchAtFullScale * SDL_GetWindowDisplayScale(window);

    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;
        }
    }

    public bool IsStale => isStale || surface.IsLost;

    /// <summary>What draws the pictures.</summary>
    public string Device => surface.Device;

    public int DeviceMegabytes => surface.DeviceMegabytes;

    public bool HasGraphicsCard => surface.IsGraphicsCard;

    public SKCanvas? Begin()
    {
        const SDL_WindowFlags unseen = SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED
            | SDL_WindowFlags.SDL_WINDOW_OCCLUDED;

        if ((SDL_GetWindowFlags(window) & unseen) != 0)
        {
            return null;
        }

        if (surface.IsLost)
        {
            Log.Warning($"The connection to \"{surface.Device}\" was lost and is made anew.");
            surface.Dispose();
            losses++;
            surface = connect();
        }

        return surface.Begin(size);
    }

    public SKImage Copy() => surface.Copy();

    public void Present()
    {
        isStale = false;
        surface.Present();
    }

    /// <summary>The system lost what the window showed.</summary>
    public void Expose() => isStale = true;

    /// <summary>Takes the window's size over. Between frames, so that nobody sees it change.</summary>
    public void Measure()
    {
        int width, height;

        if (SDL_GetWindowSizeInPixels(window, &width, &height) && width > 0 && height > 0 && size != new PixelSize(width, height))
        {
            size = new PixelSize(width, height);
            isStale = true;
        }
    }

    public void Dispose() => surface.Dispose();

    private PictureSurface connect()
    {
        if (losses < mostLosses && (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_OPENGL) != 0)
        {
            try
            {
                return new GlSurface(window);
            }
            catch (Exception failure)
            {
                Log.Warning($"The game is drawn on the processor. {failure.Message}");
            }
        }

        return new SoftwareSurface(window);
    }
}
