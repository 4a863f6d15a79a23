namespace vrk.engine.ui;

/// <summary>
/// Shows which part of something larger is in sight, and lets the player move it. The value runs from 0 to 1; the handle is
/// as long as the part in sight.
/// </summary>
public class ScrollBar : Bar
{
    private const float keyStep = 0.1f;

    /// <summary>How long the handle is at least, in units, to be seen and taken where the contents are endless.</summary>
    private const float leastHandle = 32;

    private float size = 0.2f;
    private int steps;

    /// <summary>The part in sight, from 0 to 1.</summary>
    [Authored]
    public float Size
    {
        get => size;
        set
        {
            size = Math.Clamp(value, 0, 1);
            Place();
        }
    }

    /// <summary>How many values there are, if at least 2; with fewer the bar moves smoothly.</summary>
    [Authored]
    public int Steps
    {
        get => steps;
        set
        {
            steps = value;
            Set(Value, isQuiet: false);
        }
    }

    public override float Part
    {
        get => Value;
        set => Value = value;
    }

    private protected override float HandleSize =>
        Track is var track && track.Exists() && track.Size[(int)Direction.Axis()] is > 0 and var length
            ? MathF.Max(size, MathF.Min(0.5f, leastHandle / length))
            : size;

    private protected override float KeyStep => steps > 1 ? 1f / (steps - 1) : keyStep;

    private protected override float Fit(float wanted)
    {
        wanted = Math.Clamp(wanted, 0, 1);
        return steps > 1 ? MathF.Round(wanted * (steps - 1)) / (steps - 1) : wanted;
    }
}
