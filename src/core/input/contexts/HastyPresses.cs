using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Tells which presses were on their way before players could see what they would do: the second half of a double click whose first half has
/// changed what lies there, those on a control with a <see cref="Consequence"/> that has only just come under the pointer, or into focus, by
/// itself, and those with which players only go on where something else has come. All else answers at once. Pointers are judged before anybody
/// hears of them, on a board as on controls; what presses a control by a key asks.
/// Each guard protects whoever is new to the game, and keeps those waiting who know it: how much, "./bench haste" tells.
/// </summary>
internal sealed class HastyPresses
{
    /// <summary>
    /// How soon the second half of a double click comes that would take back what the first half has chosen, in seconds. Most systems allow half a second,
    /// and people who are used to that press no quicker. All else answers after <see cref="PointerSteps.DoubleClickTime"/>.
    /// </summary>
    private const double secondHalf = 0.5;

    /// <summary>How long nobody has taken note yet of what has come, in seconds.</summary>
    private const double reaction = 0.2;

    /// <summary>Whoever is on their way to press something as a question comes can't stop sooner than this, in seconds.</summary>
    private const double stopping = 0.3;

    /// <summary>Whoever writes or presses on as something comes sees it after this time at the latest, in seconds.</summary>
    private const double pause = 1;

    /// <summary>What would take a press where the player points. Held weakly: while nobody points, a whole board would stay in memory with it.</summary>
    private readonly WeakReference<SceneObject?> lastTarget = new(null);

    /// <summary>Where the player points.</summary>
    private Vector2 place;

    /// <summary>When they did there what this frame tells. After a long frame they had another picture before them than the last one.</summary>
    private double now;

    /// <summary>Where and when that last became something else although the pointer stayed, in unscaled time like all the others.</summary>
    private (Vector2 Place, double At) changed = (default, double.NegativeInfinity);

    /// <summary>Where and when a pointer was last pressed and not refused.</summary>
    private (Vector2 Place, double At) pressed = (default, double.NegativeInfinity);

    /// <summary>Until when another press there would only undo what that one has done.</summary>
    private double undoesUntil = double.NegativeInfinity;

    /// <summary>When something came to players who may only have pressed on until then.</summary>
    private double arrived = double.NegativeInfinity;

    /// <summary>When a question last came, whether by the player's doing or by itself.</summary>
    private (double At, int Frame) asked = (double.NegativeInfinity, 0);

    /// <summary>When keys last had something else to press without the player's doing, such as in a new dialog.</summary>
    private (double At, int Frame) focused = (double.NegativeInfinity, 0);

    private int refusedFrame = -1;

    private SceneObject? target
    {
        get => lastTarget.TryGetTarget(out var last) ? last : null;
        set => lastTarget.SetTarget(value);
    }

    /// <summary>Whether a press that began in this frame was too early.</summary>
    public bool HasRefused => refusedFrame == Time.Frame;

    public double FocusedAt => focused.At;

    /// <summary>Whoever presses twice to open something, such as a menu, doesn't mean to close it again, nor what lies below it if they close it.</summary>
    public void NoteOpening() => undoesUntil = Math.Max(undoesUntil, pressed.At + PointerSteps.DoubleClickTime);

    /// <summary>Whoever presses twice to choose something doesn't mean to take it back.</summary>
    public void NoteChoice() => undoesUntil = Math.Max(undoesUntil, pressed.At + secondHalf);

    /// <summary>Whoever only presses on doesn't mean what lies there now. Those who move to something do, and those who press there still.</summary>
    public void NoteArrival() => arrived = Time.Unscaled;

    public void NoteQuestion() => asked = (Time.Unscaled, Time.Frame);

    public void NoteFocus() => focused = (Time.Unscaled, Time.Frame);

    /// <summary>
    /// In each frame. Whoever still writes for a field that they have left without their doing hasn't read what has come, and their Enter isn't for that.
    /// </summary>
    public void Listen(EventSystem? events)
    {
        if (Time.Unscaled >= focused.At + pause || events.GetSelected<InputField>().Exists())
        {
            return;
        }

        foreach (var (key, text) in Engine.Current.Input.Keyboard.Strokes)
        {
            if (text.Length > 0 || key is >= Key.A and <= Key.Z)
            {
                NoteFocus();
            }
        }
    }

    /// <summary>Whoever drags a list again and again begins at the same place, where other rows are each time.</summary>
    public void NoteDrag() => pressed.At = undoesUntil = double.NegativeInfinity;

    /// <summary>Whether the player can't know yet what lies where they point, since it has just come there by itself.</summary>
    public bool IsUnseen(EventSystem events) => now < cameAt(events) + reaction;

    /// <summary>Whether something else has come to where the player last pointed. In each frame in which no pointer is followed.</summary>
    public void Look(EventSystem events)
    {
        now = Time.Unscaled;

        if (takerOf(events.HitAt(place)) is var taker && taker != target)
        {
            (target, changed) = (taker, (place, now));
        }
    }

    public void Follow(PointerEvent pointer)
    {
        var taker = takerOf(pointer.Hit);

        // Either the pointer has come to something else, or that to the pointer. To look at two places in each frame would cost twice as much.
        if (taker != target)
        {
            Look(pointer.EventSystem);
        }

        (place, now, target) = (pointer.Position, pointer.Time, taker);
    }

    /// <summary>For a pointer that is pressed where it was last followed to.</summary>
    /// <returns>Whether it was too early. The next press may not be.</returns>
    public bool RefuseIfHasty(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left)
        {
            // That only shows more of what is there.
            return false;
        }

        var came = cameAt(pointer.EventSystem);

        // The second half of a double click is meant for what took the first one, as that was then. Whoever presses a third time has seen the rest.
        var isSamePlace = isNear(pressed.Place, pointer.EventSystem);
        var isSecond = isSamePlace && (now < undoesUntil || (now < pressed.At + PointerSteps.DoubleClickTime && came >= pressed.At));

        // Whoever goes to something else means that, and what comes of it.
        arrived = isSamePlace ? arrived : double.NegativeInfinity;

        var (time, goesOn) = (timeToRead(target), now < arrived + pause);
        var isHasty = isSecond || goesOn || (time > 0 && (now < came + time || isNew(asked, stopping, now)));
        (pressed, undoesUntil) = ((place, isHasty ? double.NegativeInfinity : now), double.NegativeInfinity);
        refusedFrame = isHasty ? Time.Frame : refusedFrame;

        if (time > 0 && !isHasty)
        {
            changed = (place, Time.Unscaled);
        }

        return isHasty;
    }

    /// <summary>For a key that would press this control, whether that is selected or not.</summary>
    /// <inheritdoc cref="RefuseIfHasty(PointerEvent)"/>
    public bool RefuseIfHasty(SceneObject? control, EventSystem events)
    {
        if (!control.Exists() || !control.TryGetComponent<Button>(out var button) || button.TimeToRead == 0)
        {
            return false;
        }

        var isSought = events.Selected == control && events.SelectedSince > focused.Frame && !isNew(asked, stopping, Time.Unscaled);

        if (!isSought && (isNew(focused, button.TimeToRead, Time.Unscaled) || Time.Unscaled < button.UsableSince + button.TimeToRead))
        {
            return true;
        }

        NoteFocus();
        return false;
    }

    /// <summary>When what lies where the player points came there by itself; long ago if they went there.</summary>
    private double cameAt(EventSystem events) => isNear(changed.Place, events) ? changed.At : double.NegativeInfinity;

    /// <summary>Whether a change was so many seconds old at most. Players see it with the next frame, however long this one takes.</summary>
    private static bool isNew((double At, int Frame) change, double time, double now) => Time.Frame <= change.Frame + 1 || now < change.At + time;

    private bool isNear(Vector2 before, EventSystem events) => Vector2.Distance(place, before) < events.DragThreshold;

    private static SceneObject? takerOf(in PointerHit hit) => UiEvents.Down.FindHandler(hit.Object);

    private static float timeToRead(SceneObject? control) =>
        control.Exists() && control.TryGetComponent<Button>(out var button) ? button.TimeToRead : 0;
}
