/*
 * Routes the presses on one object to separate counters, so a left and a right click don't add up
 * to a double click. Process passes on beginnings and ends, and Update advances the counters and
 * gathers whether they are done.
 */
namespace vrk.core.input.presses;

/// <summary>Tells one object of clicks. Each button of the mouse counts its own, and the fingers together count theirs.</summary>
internal sealed class ClickProcessor(Transform transform, IClickConfig config) : IPressProcessor
{
    private readonly Dictionary<MouseButton, PressCounter> buttons = [];
    private readonly PressCounter fingers = new(transform, config);

    public Transform Transform => transform;

    public bool ReadyForCleanUp { get; private set; }

    public void Process(PressEvent raised)
    {
        var counter = counterFor(raised.Press);

        if (raised is PressStartedEvent)
        {
            counter.Begin(raised.Press);
        }
        else
        {
            counter.End(raised.Press);
        }
    }

    public void Update(float unscaledTime)
    {
        ReadyForCleanUp = fingers.Update(unscaledTime);

        foreach (var (_, counter) in buttons)
        {
            // The &= operator doesn't short-circuit, so a counter is updated even after a busy
            // one; with && its long press could be missed.
            ReadyForCleanUp &= counter.Update(unscaledTime);
        }
    }

    private PressCounter counterFor(Press press)
    {
        if (press is not MousePress { Button: var button })
        {
            return fingers;
        }

        if (!buttons.TryGetValue(button, out var counter))
        {
            buttons.Add(button, counter = new PressCounter(transform, config));
        }

        return counter;
    }
}
