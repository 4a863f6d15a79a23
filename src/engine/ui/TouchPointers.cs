/*
 * Turns touches into pointer events and drives them by phase. Use skips remote touches and hands
 * the others to the private method, which finds the finger's event by its number, brings it up to
 * date and then presses, drags, releases or abandons it. Leave works on the same list and lets go
 * of every pointer in it.
 */
namespace vrk.engine.ui;

/// <summary>The fingers on the screen as pointers. A finger's pointer is kept when it leaves, so that it can tap twice.</summary>
internal sealed class TouchPointers(EventSystem events)
{
    private readonly List<PointerEvent> fingers = [];

    /// <returns>Whether there is a finger on the screen.</returns>
    public bool Use(ReadOnlySpan<Touch> touches, StandardInput module)
    {
        var any = false;

        foreach (var touch in touches)
        {
            if (touch.Kind != TouchKind.Remote)
            {
                any = true;
                use(touch, module);
            }
        }

        return any;
    }

    public void Leave()
    {
        foreach (var finger in fingers)
        {
            finger.Abandon();
            finger.Hover(null);
        }
    }

    private void use(in Touch touch, StandardInput module)
    {
        // The list grows until the finger's number is a valid index, so Id equals the position: on
        // an empty list, finger 2 adds events 0, 1 and 2.
        while (fingers.Count <= touch.Finger)
        {
            fingers.Add(new PointerEvent(events) { Id = fingers.Count });
        }

        var finger = fingers[touch.Finger];
        finger.Reset();
        finger.Delta = touch.Delta;
        finger.Position = touch.Position;
        finger.Hit = events.HitAt(touch.Position);
        finger.Hover(finger.Hit.Object);

        switch (touch.Phase)
        {
            case TouchPhase.Began:
                module.Press(finger);
                break;

            case TouchPhase.Ended:
                // The last movement has to be passed on before the release ends the drag.
                finger.Drag();
                finger.Release();
                finger.Hover(null);
                break;

            case TouchPhase.Cancelled:
                finger.Abandon();
                finger.Hover(null);
                break;

            default:
                finger.Drag();
                break;
        }
    }
}
