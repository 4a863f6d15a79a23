using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Tells which presses still belong to what was there before: nobody can have seen what has come only a moment ago, and who presses again and
/// again to hurry through something doesn't mean to begin, or to pay, what comes after it. Whoever takes presses asks here.
/// </summary>
internal sealed class HastyPresses
{
    /// <summary>When the newest screen or dialog came, in unscaled time like all the others.</summary>
    private double lastArrival = double.NegativeInfinity;

    /// <inheritdoc cref="InputContext.TimeToLook"/>
    private double timeToLook;

    /// <summary>When what was there before was last uncovered again.</summary>
    private double lastReturn = double.NegativeInfinity;

    /// <summary>When the player last pressed such a key. Several may ask about the same press.</summary>
    private double lastAnswer = double.NegativeInfinity;
    private int answerFrame = -1;
    private bool isForLast;

    private (double Time, Vector2 Place) lastPress = (double.NegativeInfinity, default);

    /// <summary>When anything came before the player or went.</summary>
    public double LastChange { get; private set; } = double.NegativeInfinity;

    /// <summary>Something comes before the player or goes. Its context follows a frame later.</summary>
    public void NoteChange() => LastChange = Time.Unscaled;

    public void NoteArrival(InputContext context)
    {
        if (!isOnlyWaiting(context))
        {
            (lastArrival, timeToLook) = (Time.Unscaled, context.TimeToLook);
        }
    }

    /// <param name="gone">What has covered it until now.</param>
    public void NoteReturn(InputContext gone)
    {
        if (!isOnlyWaiting(gone) && gone.TimeToLook > 0)
        {
            lastReturn = Time.Unscaled;
        }
    }

    /// <summary>Whether that is so for the key that was pressed in this frame, to confirm or to refuse something.</summary>
    public bool IsAnswerForLast()
    {
        if (answerFrame != Time.Frame)
        {
            var isHurried = isQuick(lastAnswer) && (isForLast || lastArrival > lastAnswer);
            isForLast = Time.Unscaled < lastArrival + (isHurried ? timeToLook : Math.Min(timeToLook, PointerSteps.DoubleClickTime))
                || (isQuick(lastAnswer) && lastReturn >= lastAnswer);
            (answerFrame, lastAnswer) = (Time.Frame, Time.Unscaled);
        }

        return isForLast;
    }

    /// <summary>
    /// Whether that is so for a pointer that is pressed now. Only where it was pressed before: it is a double click during which something came or
    /// went, or something has only just come. Elsewhere players aim at what they see.
    /// </summary>
    public bool IsPressForLast(PointerEvent pointer)
    {
        var (time, place) = lastPress;

        if (Vector2.Distance(pointer.Position, place) < pointer.EventSystem.DragThreshold
            && ((isQuick(time) && LastChange >= time) || isQuick(lastArrival)))
        {
            return true;
        }

        lastPress = (Time.Unscaled, pointer.Position);
        return false;
    }

    private static bool isQuick(double since) => Time.Unscaled < since + PointerSteps.DoubleClickTime;

    /// <summary>The highest layer only keeps the player waiting.</summary>
    private static bool isOnlyWaiting(InputContext context) => context.Layer == int.MaxValue;
}
