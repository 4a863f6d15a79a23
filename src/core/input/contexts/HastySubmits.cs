using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Tells which presses of a key that confirms still belong to the last screen: those of players who press it again and again to hurry through
/// what was there, and don't mean to begin what the new one offers.
/// </summary>
internal sealed class HastySubmits
{
    /// <summary>How long players need to see that there is another screen, in seconds.</summary>
    private const double look = 1;

    /// <summary>When the newest screen came, and when the player last confirmed something, in unscaled time.</summary>
    private double lastScreen = double.NegativeInfinity;
    private double lastSubmit = double.NegativeInfinity;

    /// <summary>Several may ask about the same press.</summary>
    private int submitFrame = -1;
    private bool isForLastScreen;

    public void NoteScreen() => lastScreen = Time.Unscaled;

    /// <summary>Whether that is so for the key that was pressed in this frame.</summary>
    public bool IsForLastScreen()
    {
        if (submitFrame != Time.Frame)
        {
            isForLastScreen = Time.Unscaled < lastScreen + look && Time.Unscaled < lastSubmit + PointerSteps.DoubleClickTime
                && (isForLastScreen || lastScreen > lastSubmit);
            (submitFrame, lastSubmit) = (Time.Frame, Time.Unscaled);
        }

        return isForLastScreen;
    }
}
