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

    private readonly SdlWindow window;
    private PictureSurface surface;
    private PixelSize size;
    private bool isStale = true;
    private int losses;

    public SdlScreen(SdlWindow window)
    {
        this.window = window;
        surface = connect();
        Measure();
    }

    public Vector2 Size => new(size.Width, size.Height);

    public float DotsPerInch => dotsPerInchAtFullScale * SDL_GetWindowDisplayScale(window.Handle);

    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window.Handle));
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
        if (!window.IsVisible)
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

        if (SDL_GetWindowSizeInPixels(window.Handle, &width, &height) && width > 0 && height > 0 && size != new PixelSize(width, height))
        {
            size = new PixelSize(width, height);
            isStale = true;
        }
    }

    public void Dispose() => surface.Dispose();

    private PictureSurface connect()
    {
        if (losses < mostLosses && (SDL_GetWindowFlags(window.Handle) & SDL_WindowFlags.SDL_WINDOW_OPENGL) != 0)
        {
            try
            {
                return new GlSurface(window.Handle);
            }
            catch (Exception failure)
            {
                Log.Warning($"The game is drawn on the processor. {failure.Message}");
            }
        }

        return new SoftwareSurface(window.Handle);
    }
}
