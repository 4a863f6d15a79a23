/*
 * Keeps a number between two bounds and converts it to a part of the range, from 0 to 1, and back.
 * Changing a bound or the rounding applies the present value again, then places the fill anew.
 */
namespace vrk.engine.ui;

/// <summary>Lets the player choose a number.</summary>
public class Slider : Bar
{
    private const float keyStep = 0.1f;

    private float min;
    private float max = 1;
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

    /// <summary>Reaches from the least value to the present one, in its parent.</summary>
    [Authored]
    public RectTransform? Fill { get; set; }

    public override float Part
    {
        get => max > min ? (Value - min) / (max - min) : 0;
        set => Value = min + (value * (max - min));
    }

    private protected override RectTransform? Track =>
        base.Track.Exists() ? base.Track : Fill.Exists() ? Fill.Parent as RectTransform : Transform as RectTransform;

    /// <summary>
    /// A part of the range, at least one whole number: from 0 to 5, a tenth rounds to 0, so the
    /// step is 1 / 5 = 0.2.
    /// </summary>
    private protected override float KeyStep =>
        whole && max > min ? MathF.Max(1, MathF.Round((max - min) * keyStep)) / (max - min) : keyStep;

    private protected override float Fit(float wanted)
    {
        // Clamp throws if its upper bound is below the lower; with max under min, the result is
        // min.
        wanted = Math.Clamp(wanted, min, MathF.Max(min, max));
        return whole ? MathF.Round(wanted) : wanted;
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
        Set(Value, isQuiet: false);
        // Needed even if the value stays: 5 is half of 0 to 10, but a quarter of 0 to 20.
        Place();
    }
}
