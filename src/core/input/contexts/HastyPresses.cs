using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Tells which presses still belong to what was there before: nobody can have seen what has come only a moment ago, and who presses again and
/// again to hurry through something doesn't mean to begin, or to pay, what comes after it. Whoever takes presses asks here.
/// </summary>
internal sealed class HastyPresses
{
    /// <summary>How long players need to see that something else is there now, and to hold back a press that was on its way. In seconds.</summary>
    private const double glance = 0.5;

    /// <summary>When the newest screen or dialog came, in unscaled time like all the others.</summary>
    private double lastArrival = double.NegativeInfinity;

    /// <inheritdoc cref="InputContext.TimeToLook"/>
    private double timeToLook;

    /// <summary>When what was there before was last uncovered again.</summary>
    private double lastReturn = double.NegativeInfinity;

    /// <summary>The last key that was to confirm or to refuse something. Several may ask about the same press.</summary>
    private Press answer = Press.None;
    private int answerFrame = -1;

    /// <summary>The last press of a pointer, and what was there when the player began to press that place.</summary>
    private Press press = Press.None;
    private Vector2 place;
    private SceneObject? target;

    /// <summary>When anything came before the player or went.</summary>
    public double LastChange { get; private set; } = double.NegativeInfinity;

    /// <summary>Whether what came last can hardly have been seen yet.</summary>
    public bool IsNew => Time.Unscaled < lastArrival + glance;

    /// <summary>Something comes before the player or goes. Its context follows a frame later.</summary>
    public void NoteChange() => LastChange = Time.Unscaled;

    public void NoteArrival(InputContext context)
    {
        if (!context.IsOnlyWaiting)
        {
            (lastArrival, timeToLook) = (Time.Unscaled, context.TimeToLook);
        }
    }

    /// <param name="gone">What has covered it until now.</param>
    public void NoteReturn(InputContext gone)
    {
        if (!gone.IsOnlyWaiting && gone.TimeToLook > 0)
        {
            lastReturn = Time.Unscaled;
        }
    }

    /// <summary>Whoever drags a list again and again begins at the same place, where other rows are each time.</summary>
    public void NoteDrag() => press = Press.None;

    /// <summary>Whether that is so for the key that was pressed in this frame, to confirm or to refuse something.</summary>
    public bool IsAnswerForLast()
    {
        if (answerFrame != Time.Frame)
        {
            answerFrame = Time.Frame;
            answer = judge(answer, isOther: lastReturn >= answer.Time, isBlind: false);
        }

        return answer.IsForLast;
    }

    /// <summary>
    /// Whether that is so for a pointer that is pressed now. Only where something else was there when it was last pressed: elsewhere players aim at
    /// what they see, and the same control is pressed as quickly as they like.
    /// </summary>
    public bool IsPressForLast(PointerEvent pointer)
    {
        var met = UiEvents.Down.FindHandler(pointer.Hit.Object);
        var isOther = met != target && Vector2.Distance(pointer.Position, place) < pointer.EventSystem.DragThreshold;
        press = isOther ? judge(press, isOther, isBlind: true) : new Press(Time.Unscaled, IsForLast: false);

        if (!press.IsForLast)
        {
            (place, target) = (pointer.Position, met);
        }

        return press.IsForLast;
    }

    /// <param name="last">The press before.</param>
    /// <param name="isOther">Whether something else would answer now.</param>
    /// <param name="isBlind">Whether the player hasn't aimed anew, and so has to have read what has come there: it may cost something.</param>
    private Press judge(Press last, bool isOther, bool isBlind)
    {
        // What comes out from under a dialog at that place has to be read as well.
        var arrival = isBlind ? Math.Max(lastArrival, lastReturn) : lastArrival;
        var isQuick = Time.Unscaled < last.Time + PointerSteps.DoubleClickTime;
        var isHurried = (isQuick || isBlind) && (last.IsForLast || arrival > last.Time);
        var isUnseen = Time.Unscaled < arrival + (isHurried ? timeToLook : Math.Min(timeToLook, glance));
        return new Press(Time.Unscaled, isUnseen || (isQuick && isOther));
    }

    private readonly record struct Press(double Time, bool IsForLast)
    {
        public static readonly Press None = new(double.NegativeInfinity, IsForLast: false);
    }
}
