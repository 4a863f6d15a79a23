/*
 * Turns the engine's touches into TouchPress objects, and adds a PressAction to the caller's list
 * for each beginning and end. Sample matches touches to presses by finger through the shared list
 * of active ones, where a press stays until its touch ends or Abandon clears the list. Moves only
 * update the press and add no action.
 */
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.presses;

/// <summary>Follows the fingers on the screen.</summary>
internal sealed class TouchPressInterpreter(Action updatePresses)
{
    private readonly List<TouchPress> active = [];

    /// <summary>Reads the fingers once per frame.</summary>
    /// <returns>Whether there is any.</returns>
    public bool Sample(List<PressAction> actions)
    {
        // Counted before the loop, so a press that is still held makes the frame used even if no
        // touch is reported for it.
        var isUsed = active.Count > 0;

        foreach (var touch in Engine.Current.Input.Touches.Touches)
        {
            if (touch.Kind != TouchKind.Remote)
            {
                // The operator doesn't short-circuit: follow must run for every finger, even once
                // the result is already true.
                isUsed |= follow(touch, actions);
            }
        }

        return isUsed;
    }

    /// <summary>Ends all presses where they are. A finger that stays on the screen begins a new one.</summary>
    public void Abandon(List<PressAction> actions)
    {
        foreach (var press in active)
        {
            press.End(press.Last, abandoned: true);
            actions.Add(new PressAction(press, Down: false));
        }

        active.Clear();
    }

    private bool follow(in Touch touch, List<PressAction> actions)
    {
        var at = indexOf(touch.Finger);
        // Depends on the order of the enum: phases from Ended on finish the press.
        var isLast = touch.Phase >= TouchPhase.Ended;
        var place = EventSystem.Current.PlaceOf(touch);

        if (at < 0)
        {
            // What leaves without having been there was abandoned before.
            if (isLast)
            {
                return false;
            }

            var begun = new TouchPress(touch.Finger, InputUtil.GetSample(place, touch.At, default), updatePresses);
            active.Add(begun);
            actions.Add(new PressAction(begun, Down: true));
            return true;
        }

        var press = active[at];
        press.IsResting = touch.IsResting;
        var sample = InputUtil.GetSample(place, touch.At, press.Last);

        if (isLast)
        {
            press.End(sample, abandoned: touch.Phase == TouchPhase.Cancelled);
            // Sample loops over the touches and not over this list, so removing here upsets no
            // loop.
            active.RemoveAt(at);
            actions.Add(new PressAction(press, Down: false));
        }
        else
        {
            press.Move(sample);
        }

        return true;
    }

    private int indexOf(int finger)
    {
        for (var i = 0; i < active.Count; i++)
        {
            if (active[i].FingerID == finger)
            {
                return i;
            }
        }

        return -1;
    }
}
