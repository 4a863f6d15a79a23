namespace vrk.core.input.presses;

/// <summary>
/// Makes a press of each time that a button goes down, also when a slow frame catches a whole click, or the end of one press
/// with the beginning of the next.
/// </summary>
public sealed class MousePressProvider : Component, IMousePressProvider
{
    public void GetMouseActions(
        List<PressAction> actions, MouseButton button, InputSample sample, Action updatePresses, ref MousePress? activePress)
    {
        var mouse = Engine.Current.Input.Mouse;
        var which = (PointerButton)button;
        var hasChanged = mouse.WentDown(which) || mouse.WentUp(which);

        // How often the button went down or up since the last frame, as far as can be told.
        var changes = (activePress is not null, mouse.IsHeld(which)) switch
        {
            (false, false) => hasChanged ? 2 : 0,
            (false, true) => mouse.WentUp(which) ? 3 : 1,
            (true, false) => mouse.WentDown(which) ? 3 : 1,
            (true, true) => hasChanged ? 2 : 0,
        };

        for (; changes > 0; changes--)
        {
            actions.Add(activePress is null
                ? MousePressInterpreter.GetActionDown(button, sample, updatePresses, ref activePress)
                : MousePressInterpreter.GetActionUp(sample, ref activePress));
        }
    }
}
