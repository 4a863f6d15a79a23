namespace vrk.core.input.presses;

/// <summary>Decides which presses a button of the mouse makes. It stands beside the <see cref="InputManager"/>.</summary>
public interface IMousePressProvider
{
    /// <summary>Called once per frame for each button. Uses the builders of <see cref="MousePressInterpreter"/>.</summary>
    /// <param name="actions">Gets what begins and ends in this frame, in this order.</param>
    /// <param name="button">The button.</param>
    /// <param name="sample">Where the mouse is.</param>
    /// <param name="updatePresses">For the presses that it makes.</param>
    /// <param name="activePress">The button's press that is not over; null if there is none.</param>
    void GetMouseActions(
        List<PressAction> actions, MouseButton button, InputSample sample, Action updatePresses, ref MousePress? activePress);
}
