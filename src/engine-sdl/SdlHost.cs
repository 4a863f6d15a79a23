using vrk.engine.sound;

namespace vrk.engine.sdl;

/// <summary>
/// The player's window and machine. Made and used on the program's first thread, and disposed after the game that runs
/// on it.
/// </summary>
public sealed unsafe class SdlHost : IHost, IDisposable
{
    private const double nanoseconds = 1e9;

    private readonly SdlWindow window;
    private readonly SdlScreen screen;
    private readonly SdlDevices devices;
    private readonly SdlMachine machine;
    private readonly SdlSound sound;

    public SdlHost(SdlHostSettings settings)
    {
        DataFolder = settings.DataFolder;
        ContentFolder = settings.ContentFolder;
        Options = settings.Options;

        // Fingers and pens are told apart from the mouse here, and signals are caught by the runtime.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_PEN_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);

        // Input methods would show in a window of their own what they work on, and tell nobody.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);

        // A card game has no need to switch the desktop's effects off.
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"u8);
        SDL_SetAppMetadata(settings.Title, null, settings.ID);

        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw new SdlException("There is no screen to open a window on");
        }

        X11Times.Correct();

        // The game can be played without.
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD))
        {
            Log.Warning(new SdlException("Gamepads do not work").Message);
        }

        window = new SdlWindow(settings.Title, settings.Size, settings.MinimumSize, settings.Last);
        window.ShowIcon(settings.Icon);
        screen = new SdlScreen(window);
        machine = new SdlMachine(screen, settings.IsOnCarrierNetwork);
        sound = new SdlSound();
        devices = new SdlDevices(window, screen, machine, sound, settings.PausesWhenMinimized);
        devices.Closed += () => QuitRequested?.Invoke();
    }

    public event Action? QuitRequested;

    public double RealTime => SDL_GetTicksNS() / nanoseconds;

    public DateTimeOffset Now => TimeProvider.System.GetLocalNow();

    public TimeProvider Patience => TimeProvider.System;

    public string DataFolder { get; }

    public long? FreeSpace
    {
        get
        {
            try
            {
                return new DriveInfo(DataFolder).AvailableFreeSpace;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                return null;
            }
        }
    }

    public string ContentFolder { get; }

    public IReadOnlyDictionary<string, string> Options { get; }

    public IScreen Screen => screen;

    public IWindow Window => window;

    public IInputDevices Devices => devices;

    public IMachine Machine => machine;

    public ISoundSource? Sound
    {
        get => sound.Source;
        set => sound.Source = value;
    }

    public void RestUntil(double time)
    {
        var left = time - RealTime;

        if (left > 0)
        {
            SDL_DelayNS((ulong)(left * nanoseconds));
        }
    }

    public void Dispose()
    {
        devices.Dispose();
        sound.Dispose();
        screen.Dispose();
        window.Dispose();
        SDL_Quit();
    }
}
