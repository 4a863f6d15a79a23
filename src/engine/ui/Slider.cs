namespace vrk.engine.ui;

/// <summary>Lets the player choose a number.</summary>
public class Slider : Bar
{
    private const float keyStep = 0.1f;

    private float min;
    private float max = 1;
    private float value;
    private bool whole;

    [Authored]
    public float Min
    {
        get => min;
        set => limit(ref min, value);
    }

    [Authored]
    public float Max
    {
        get => max;
        set => limit(ref max, value);
    }

    /// <summary>Allows whole numbers only.</summary>
    [Authored]
    public bool Whole
    {
        get => whole;
        set => limit(ref whole, value);
    }

    [Authored]
    public float Value
    {
        get => value;
        set => set(value, isQuiet: false);
    }

    /// <summary>Reaches from the least value to the present one, in its parent.</summary>
    [Authored]
    public RectTransform? Fill { get; set; }

    [Authored]
    public SceneEvent<float> OnChanged { get; } = new();

    public override float Part
    {
        get => max > min ? (value - min) / (max - min) : 0;
        set => Value = min + (value * (max - min));
    }

    private protected override RectTransform? Track =>
        base.Track.Exists() ? base.Track : Fill.Exists() ? Fill.Parent as RectTransform : Transform as RectTransform;

    private protected override float KeyStep =>
        whole && max > min ? MathF.Max(1, MathF.Round((max - min) * keyStep)) / (max - min) : keyStep;

    public void SetQuietly(float value) => set(value, isQuiet: true);

    internal override void Switched(bool on)
    {
        value = on ? fit(value) : value;
        base.Switched(on);
    }

    private protected override void Place()
    {
        base.Place();

        if (IsPlaced && Fill.Exists())
        {
            Direction.Cover(Fill, 0, Part);
        }
    }

    private void limit<T>(ref T member, T wanted)
    {
        member = wanted;
        set(value, isQuiet: false);
        Place();
    }

    private float fit(float wanted)
    {
        wanted = Math.Clamp(wanted, min, MathF.Max(min, max));
        return whole ? MathF.Round(wanted) : wanted;
    }

    private void set(float wanted, bool isQuiet)
    {
        // While it is being built, the limits may come after the value.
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
