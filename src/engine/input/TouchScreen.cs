using System.Runtime.InteropServices;

namespace vrk.engine.input;

public sealed class TouchScreen
{
    private readonly Mouse mouse;
    private readonly List<Touch> touches = [];
    private readonly List<long> ids = [];
    private List<Step> waiting = [];
    private List<Step> replayed = [];
    private int leader = -1;

    internal TouchScreen(Mouse mouse) => this.mouse = mouse;

    /// <summary>The fingers that are down or left in this frame, in the order in which they came.</summary>
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    internal void BeginFrame()
    {
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            if (touches[i].Phase >= TouchPhase.Ended)
            {
                touches.RemoveAt(i);
                ids.RemoveAt(i);
            }
            else
            {
                touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Delta = default };
            }
        }

        (replayed, waiting) = (waiting, replayed);

        foreach (var step in replayed)
        {
            Take(step.Id, step.Phase, step.Position, step.Kind);
        }

        replayed.Clear();
    }

    /// <summary>Takes what a finger did. In the frame in which it began, all else that it does waits for the next.</summary>
    /// <param name="id">What the host calls the finger while it is down.</param>
    /// <param name="phase">Anything but stationary.</param>
    /// <param name="position">In pixels from the lower left corner.</param>
    /// <param name="kind">Counts when the finger begins.</param>
    internal void Take(long id, TouchPhase phase, Vector2 position, TouchKind kind = TouchKind.Direct)
    {
        var index = ids.LastIndexOf(id);

        if (isWaiting(id) || (index >= 0 && touches[index].Phase == TouchPhase.Began))
        {
            waiting.Add(new Step(id, phase, position, kind));
        }
        else if (phase == TouchPhase.Began)
        {
            begin(id, position, kind);
        }
        else if (index >= 0 && touches[index].Phase < TouchPhase.Ended)
        {
            goOn(index, phase, position);
        }
    }

    internal void CancelAll()
    {
        for (var i = 0; i < touches.Count; i++)
        {
            Take(ids[i], TouchPhase.Cancelled, touches[i].Position);
        }
    }

    private void begin(long id, Vector2 position, TouchKind kind)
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

        touches.Add(new Touch(finger, TouchPhase.Began, position, default, kind));
        ids.Add(id);

        if (leader < 0 && mouse.FollowsTouch && kind != TouchKind.Remote)
        {
            leader = finger;
            mouse.MoveTo(position);
            mouse.Press(PointerButton.Left);
        }
    }

    private void goOn(int index, TouchPhase phase, Vector2 position)
    {
        var touch = touches[index];
        touches[index] = touch with { Phase = phase, Position = position, Delta = touch.Delta + position - touch.Position };

        if (touch.Finger != leader)
        {
            return;
        }

        mouse.MoveTo(position);

        if (phase >= TouchPhase.Ended)
        {
            leader = -1;
            mouse.Release(PointerButton.Left);
        }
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

    private readonly record struct Step(long Id, TouchPhase Phase, Vector2 Position, TouchKind Kind);
}
