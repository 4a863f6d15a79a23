namespace vrk.engine.ui;

/// <summary>
/// Shows which part of something larger is in sight, and lets the player move it. The value runs from 0 to 1; the handle is
/// as long as the part in sight.
/// </summary>
public class ScrollBar : Bar
{
    private const float keyStep = 0.1f;

    private float value;
    private float size = 0.2f;
    private int steps;

    [Authored]
    public float Value
    {
        get => value;
        set => set(value, isQuiet: false);
    }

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
            set(this.value, isQuiet: false);
        }
    }

    [Authored]
    public SceneEvent<float> OnChanged { get; } = new();

    public override float Part
    {
        get => value;
        set => Value = value;
    }

    private protected override float HandleSize => size;

    private protected override float KeyStep => steps > 1 ? 1f / (steps - 1) : keyStep;

    public void SetQuietly(float value) => set(value, isQuiet: true);

    internal override void Switched(bool on)
    {
        value = on ? fit(value) : value;
        base.Switched(on);
    }

    private float fit(float wanted)
    {
        wanted = Math.Clamp(wanted, 0, 1);
        return steps > 1 ? MathF.Round(wanted * (steps - 1)) / (steps - 1) : wanted;
    }

    private void set(float wanted, bool isQuiet)
    {
        var next = IsPlaced ? fit(wanted) : wanted;

        if (next == value || float.IsNaN(next))
        {
            return;
        }

        value = next;
        Place();

        if (!isQuiet && IsPlaced)
        {
            OnChanged.Invoke(value);
        }
    }
}
