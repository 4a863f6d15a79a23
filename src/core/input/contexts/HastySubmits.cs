using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Tells which presses of a key that confirms still belong to what was there before: nobody can have seen what has come only a moment ago, and
/// who presses again and again to hurry through something doesn't mean to begin, or to pay, what comes after it.
/// </summary>
internal sealed class HastySubmits
{
    /// <summary>When the newest screen or dialog came, and when the player last confirmed something, in unscaled time.</summary>
    private double lastArrival = double.NegativeInfinity;
    private double lastSubmit = double.NegativeInfinity;

    /// <summary>When what was there before was last uncovered again.</summary>
    private double lastReturn = double.NegativeInfinity;

    /// <inheritdoc cref="InputContext.TimeToLook"/>
    private double timeToLook;

    /// <summary>Several may ask about the same press.</summary>
    private int submitFrame = -1;
    private bool isForLast;

    public void NoteArrival(InputContext context) => (lastArrival, timeToLook) = (Time.Unscaled, context.TimeToLook);

    /// <param name="gone">What has covered it until now.</param>
    public void NoteReturn(InputContext gone) => lastReturn = gone is { TimeToLook: > 0, Layer: < int.MaxValue } ? Time.Unscaled : lastReturn;

    /// <summary>Whether that is so for the key that was pressed in this frame.</summary>
    public bool IsForLast()
    {
        if (submitFrame != Time.Frame)
        {
            var isDouble = Time.Unscaled < lastSubmit + PointerSteps.DoubleClickTime;
            var isHurried = isDouble && (isForLast || lastArrival > lastSubmit);
            isForLast = Time.Unscaled < lastArrival + (isHurried ? timeToLook : Math.Min(timeToLook, PointerSteps.DoubleClickTime))
                || (isDouble && lastReturn >= lastSubmit);
            (submitFrame, lastSubmit) = (Time.Frame, Time.Unscaled);
        }

        return isForLast;
    }
}
