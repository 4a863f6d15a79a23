using System.Runtime.InteropServices;

namespace vrk.engine.input;

public sealed class TouchScreen
{
    /// <summary>How long a tap takes at most, in seconds.</summary>
    private const double longestTap = 0.4;

    /// <summary>How far a palm rolls, in pixels. Whatever drags something soon goes farther, also on fine screens.</summary>
    private const float roll = 40;

    private readonly Clock clock;
    private readonly Mouse mouse;
    private readonly List<Touch> touches = [];
    private readonly List<Contact> contacts = [];
    private List<Step> waiting = [];
    private List<Step> replayed = [];
    private int leader = -1;

    internal TouchScreen(Clock clock, Mouse mouse) => (this.clock, this.mouse) = (clock, mouse);

    /// <summary>The fingers that are down or left in this frame, in the order in which they came.</summary>
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    internal void BeginFrame()
    {
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            if (touches[i].Phase >= TouchPhase.Ended)
            {
                touches.RemoveAt(i);
                contacts.RemoveAt(i);
            }
            else
            {
                touches[i] = touches[i] with
                {
                    Phase = TouchPhase.Stationary, Delta = default, At = clock.Unscaled, IsResting = contacts[i].IsResting(clock.Unscaled),
                };
            }
        }

        (replayed, waiting) = (waiting, replayed);

        foreach (var step in replayed)
        {
            take(step);
        }

        replayed.Clear();
    }

    /// <summary>Takes what a finger did. In the frame in which it began, all else that it does waits for the next.</summary>
    /// <param name="id">What the host calls the finger while it is down.</param>
    /// <param name="phase">Anything but stationary.</param>
    /// <param name="position">In pixels from the lower left corner.</param>
    /// <param name="kind">Counts when the finger begins.</param>
    /// <param name="age">How many seconds ago that was.</param>
    internal void Take(long id, TouchPhase phase, Vector2 position, TouchKind kind = TouchKind.Direct, double age = 0) =>
        take(new Step(id, phase, position, kind, clock.Unscaled - age));

    internal void CancelAll()
    {
        for (var i = 0; i < touches.Count; i++)
        {
            Take(contacts[i].Id, TouchPhase.Cancelled, touches[i].Position);
        }
    }

    private void take(in Step step)
    {
        var index = indexOf(step.Id);

        if (isWaiting(step.Id) || (index >= 0 && touches[index].Phase == TouchPhase.Began))
        {
            waiting.Add(step);
        }
        else if (step.Phase == TouchPhase.Began)
        {
            begin(step);
        }
        else if (index >= 0 && touches[index].Phase < TouchPhase.Ended)
        {
            goOn(index, step);
        }
    }

    private void begin(in Step step)
    {
        var finger = 0;

        for (var i = 0; i < touches.Count; i++)
        {
            if (touches[i].Finger == finger)
            {
                finger++;
                i = -1;
            }
        }

        for (var i = 0; i < contacts.Count; i++)
        {
            contacts[i] = contacts[i] with { HasCompany = true };
            touches[i] = touches[i] with { IsResting = contacts[i].IsResting(step.Time) };
        }

        touches.Add(new Touch(finger, TouchPhase.Began, step.Position, default, step.Kind, step.Time));
        contacts.Add(new Contact(step.Id, step.Position, step.Time, HasMoved: false, HasCompany: false));

        if (leader < 0 && mouse.FollowsTouch && step.Kind != TouchKind.Remote)
        {
            leader = finger;
            mouse.MoveTo(step.Position);
            mouse.Press(PointerButton.Left);
        }
    }

    private void goOn(int index, in Step step)
    {
        var touch = touches[index];
        var contact = contacts[index];
        contacts[index] = contact with { HasMoved = contact.HasMoved || Vector2.Distance(contact.Place, step.Position) > roll };
        touches[index] = touch with
        {
            Phase = step.Phase,
            Position = step.Position,
            Delta = touch.Delta + step.Position - touch.Position,
            At = step.Time,
            IsResting = contacts[index].IsResting(step.Time),
        };

        if (touch.Finger != leader)
        {
            return;
        }

        mouse.MoveTo(step.Position);

        if (step.Phase >= TouchPhase.Ended)
        {
            leader = -1;
            mouse.Release(PointerButton.Left);
        }
    }

    private int indexOf(long id)
    {
        for (var i = contacts.Count - 1; i >= 0; i--)
        {
            if (contacts[i].Id == id)
            {
                return i;
            }
        }

        return -1;
    }

    private bool isWaiting(long id)
    {
        foreach (var step in waiting)
        {
            if (step.Id == id)
            {
                return true;
            }
        }

        return false;
    }

    /// <param name="Id">What the host calls the finger.</param>
    /// <param name="Place">Where it came.</param>
    /// <param name="Since">When it came.</param>
    /// <param name="HasMoved">Whether it has gone elsewhere since.</param>
    /// <param name="HasCompany">Whether another one has come since.</param>
    private readonly record struct Contact(long Id, Vector2 Place, double Since, bool HasMoved, bool HasCompany)
    {
        public bool IsResting(double now) => HasCompany && !HasMoved && now - Since > longestTap;
    }

    private readonly record struct Step(long Id, TouchPhase Phase, Vector2 Position, TouchKind Kind, double Time);
}
