namespace vrk.core.diagnostics;

/// <summary>
/// Frame rate, memory and the way to the server, for testers: shown and hidden with Alt and M, or by putting a fourth finger
/// on the screen. Nothing is measured while it is hidden.
/// </summary>
public abstract class DiagnosticsDisplay : Component
{
    private const ulong bytesInMebibyte = 1048576;

    private readonly MemoryTracker memoryTracker = new();
    private FPSTracker fpsTracker = null!;
    private SessionProvider sessionProvider = null!;
    private float elapsed;
    private bool visible;

    /// <summary>How many seconds pass from one refresh to the next.</summary>
    [Authored]
    public float UpdateFrequency { get; set; } = 0.5f;

    [Authored]
    public SceneEvent OnShown { get; } = new();

    [Authored]
    public SceneEvent OnHidden { get; } = new();

    /// <summary>Becoming visible starts the extremes afresh.</summary>
    public bool Visible
    {
        get => visible;
        set
        {
            if (visible == value)
            {
                return;
            }

            fpsTracker.Reset();
            memoryTracker.Reset();
            visible = value;
            visibilityChanged();

            if (visible)
            {
                UpdateData();
                OnShown.Invoke();
            }
            else
            {
                OnHidden.Invoke();
            }
        }
    }

    /// <summary>How many fingers are on the screen.</summary>
    /// <param name="touchBegan">Whether one of them came in this frame.</param>
    public static int GetFingerCount(out bool touchBegan)
    {
        var count = 0;
        touchBegan = false;

        foreach (var touch in Engine.Current.Input.Touches.Touches)
        {
            touchBegan |= touch.Phase == TouchPhase.Began;
            count += touch.Phase < TouchPhase.Ended ? 1 : 0;
        }

        return count;
    }

    /// <summary>Whether the player asks for it in this frame.</summary>
    public static bool ShouldToggle()
    {
        var keyboard = Engine.Current.Input.Keyboard;
        return (keyboard.WentDown(Key.M) && keyboard.IsHeld(Key.Alt)) || (GetFingerCount(out var touchBegan) > 3 && touchBegan);
    }

    public void UpdateData()
    {
        memoryTracker.UpdateMemory();
        SetFps(fpsTracker.CurrentFps, fpsTracker.MinFps, fpsTracker.MaxFps);
        SetMemory(
            memoryTracker.CurrentMemoryUsage / bytesInMebibyte,
            memoryTracker.MinMemoryUsage / bytesInMebibyte,
            memoryTracker.MaxMemoryUsage / bytesInMebibyte,
            memoryTracker.FreeMemory / bytesInMebibyte,
            memoryTracker.ProfilerMemoryUsage / bytesInMebibyte);
        SetPing(sessionProvider.Initialized ? sessionProvider.Session.LatencyAverage : 0);
    }

    protected virtual void initialize()
    {
    }

    protected virtual void visibilityChanged()
    {
    }

    protected abstract void SetFps(int current, int min, int max);

    /// <summary>In mebibytes.</summary>
    protected abstract void SetMemory(ulong current, ulong min, ulong max, ulong free, ulong profiler);

    /// <summary>In milliseconds.</summary>
    protected abstract void SetPing(double latencyAverage);

    protected sealed override void OnCreated()
    {
        var tracker = FPSTracker.FindFor(this);
        fpsTracker = tracker.Exists() ? tracker : throw new InvalidOperationException($"{Path} needs an FPSTracker in the scene.");
        sessionProvider = Finder.FindOrThrow<SessionProvider>();
        initialize();
    }

    protected sealed override void OnFrame()
    {
        if (ShouldToggle())
        {
            Visible = !Visible;
        }

        if (!visible)
        {
            return;
        }

        elapsed += Time.Delta;

        if (elapsed >= UpdateFrequency)
        {
            elapsed %= UpdateFrequency;
            UpdateData();
        }
    }
}
