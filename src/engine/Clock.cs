namespace vrk.engine;

/// <summary>
/// The game's time, in seconds. All values but <see cref="Real"/> stand still within a frame.
/// </summary>
public sealed class Clock
{
    /// <summary>More time than this is not caught up in fixed steps after a stall, so that one slow frame cannot cause the next.</summary>
    private const double longestCatchUp = 0.25;

    private readonly Func<double> real;
    private float scale = 1;
    private float fixedDelta = 0.02f;

    internal Clock(Func<double> real) => this.real = real;

    /// <summary>The number of the frame that runs, from 1. 0 before the first.</summary>
    public int Frame { get; private set; }

    /// <summary>Game time since the start: slowed, stopped or sped up by <see cref="Scale"/>.</summary>
    public double Now { get; private set; }

    /// <summary>Game time that the last frame took.</summary>
    public float Delta { get; private set; }

    /// <summary>Time since the start, whatever the scale.</summary>
    public double Unscaled { get; private set; }

    public float UnscaledDelta { get; private set; }

    /// <summary>A clock that also moves within a frame, for measuring how long work takes.</summary>
    public double Real => real();

    /// <summary>How fast game time runs against real time. Applies from the next frame on.</summary>
    public float Scale
    {
        get => scale;
        set => scale = value >= 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "Time cannot run backwards.");
    }

    /// <summary>Frames per second that the game aims for; 0 for as many as the screen shows.</summary>
    public int TargetFrameRate { get; set; } = 30;

    /// <summary>
    /// How many need frames as often as the screen shows them at present, whatever the game aims for. Each of them adds one and takes
    /// it away again, in any order.
    /// </summary>
    public int FullRateUsers { get; set; }

    /// <summary>
    /// How many wait at present for what comes from elsewhere, such as a server's answers. Frames then follow each other almost at once,
    /// and only those are drawn for which the screen is ready.
    /// </summary>
    public int HastyUsers { get; set; }

    /// <summary>The most time that the game passes through in one frame, however long the frame took. Unscaled time has no such limit.</summary>
    public float LongestDelta { get; set; } = float.PositiveInfinity;

    /// <summary>The length of a fixed step in game time.</summary>
    public float FixedDelta
    {
        get => fixedDelta;
        set => fixedDelta = value > 0 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "Steps without length would never end.");
    }

    /// <summary>Game time that the fixed steps have covered so far.</summary>
    public double Fixed { get; private set; }

    internal void Advance(double elapsed)
    {
        if (!(elapsed >= 0) || double.IsInfinity(elapsed))
        {
            throw new ArgumentOutOfRangeException(nameof(elapsed), elapsed, "A frame takes zero seconds or more.");
        }

        Frame++;
        UnscaledDelta = (float)elapsed;
        Unscaled += elapsed;
        var step = Math.Min(elapsed, LongestDelta) * scale;
        Delta = (float)step;
        Now += step;
        Fixed = Math.Max(Fixed, Now - longestCatchUp);
    }

    internal bool TakeFixedStep()
    {
        if (Fixed + FixedDelta > Now)
        {
            return false;
        }

        Fixed += FixedDelta;
        return true;
    }
}
