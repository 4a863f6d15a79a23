using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>A ring that gets shorter as time runs out, with the time in digits.</summary>
public sealed class RadialTimer : Component
{
    /// <summary>Fine enough for the eye; the ring is drawn anew only then.</summary>
    private const int steps = 240;

    [Authored]
    private Visual ring = null!;

    [Authored]
    private Text? digits;

    private int shownSeconds = -1;

    public void Hide() => Object.SetActive(false);

    /// <param name="remaining">In seconds.</param>
    /// <param name="whole">How much time a full ring stands for.</param>
    public void Show(float remaining, float whole)
    {
        Object.SetActive(true);
        ring.Fill = whole > 0 ? MathF.Ceiling(FloatUtil.Clamp01(remaining / whole) * steps) / steps : 1;

        if (digits.Exists() && (int)MathF.Ceiling(remaining) is var seconds && seconds != shownSeconds)
        {
            shownSeconds = seconds;
            digits.Value = FormattableString.Invariant($"{seconds / 60}:{seconds % 60:00}");
        }
    }
}
