/*
 * Passes each question on to the engine's input as it is asked, and keeps no input state but a
 * reused list of touches. Named buttons and axes come through the base class, which first applies
 * the hotkey switch and then calls the Internal methods here. Mouse, keyboard, touch and gamepad
 * queries skip that switch.
 */
namespace vrk.core.input.modules;

/// <summary>Answers from the player's own devices.</summary>
public sealed class KorrinInputDetector : InputDetector
{
    private readonly List<Touch> touches = [];

    /// <summary>
    /// GetAnyButtonDown goes through these names; queries by id don't check whether the id is
    /// listed here.
    /// </summary>
    [Authored]
    private string[] buttons = [];

    [Authored]
    private string[] axes = [];

    /// <summary>Those of the buttons and axes that the player can switch off, and that rest while the player writes.</summary>
    [Authored]
    private string[] hotkeys = [];

    /// <summary>Those of the axes that no key moves.</summary>
    [Authored]
    private string[] gamepadOnlyAxes = [];

    public override IReadOnlyList<string> Buttons => buttons;

    public override IReadOnlyList<string> Axes => axes;

    public override IReadOnlyList<string> Hotkeys => hotkeys;

    public override int TouchCount => input.Touches.Touches.Length;

    public override bool HasFocus => input.HasFocus;

    public override bool IsScreenKeyboardShown => input.Keyboard.IsOnScreen;

    private static Input input => Engine.Current.Input;

    public override bool GetAnyKeyboardButtonPressed() => input.Keyboard.AnyIsHeld;

    public override bool GetKeyDown(Key key) => input.Keyboard.WentDown(key);

    public override bool GetKey(Key key) => input.Keyboard.IsHeld(key);

    /// <summary>
    /// A button that is merely held doesn't count, unlike on the keyboard, and neither does a press
    /// while gamepads are not enabled.
    /// </summary>
    public override bool GetAnyGamepadButtonPressed() => input.Gamepads is { Enabled: true, AnyWentDown: true };

    public override bool GetAnyGamepadAxisMoved()
    {
        foreach (var axis in gamepadOnlyAxes)
        {
            // There is no dead zone here: a value of -0.01 already counts as moved, only exactly 0
            // doesn't.
            if (input[axis].Value != 0)
            {
                return true;
            }
        }

        return false;
    }

    public override List<Touch> GetTouches()
    {
        // GetAnyTouchActive refills this list too, so calling it while looping over an earlier
        // result breaks that loop.
        touches.Clear();
        touches.AddRange(input.Touches.Touches);
        return touches;
    }

    /// <summary>
    /// Reads the engine's touches, not the list above; the index must be from 0 to below
    /// TouchCount.
    /// </summary>
    public override Touch GetTouch(int index) => input.Touches.Touches[index];

    public override Vector2 GetMousePosition() => input.Mouse.Position;

    public override Vector2 GetMouseDelta() => input.Mouse.Delta;

    public override double GetMouseChangeTime() => input.Mouse.ChangedAt;

    public override bool GetMouseButton(PointerButton button) => input.Mouse.IsHeld(button);

    public override bool GetMouseButtonDown(PointerButton button) => input.Mouse.WentDown(button);

    public override bool GetMouseButtonUp(PointerButton button) => input.Mouse.WentUp(button);

    public override Vector2 GetMouseScrollDelta() => input.Mouse.Scroll;

    protected override bool InternalButtonWasPressed(string id) => input[id].WentDown;

    protected override bool InternalButtonWasReleased(string id) => input[id].WentUp;

    protected override bool InternalButtonIsDown(string id) => input[id].IsHeld;

    protected override float InternalGetAxisValue(string id) => input[id].Value;

    /// <summary>
    /// Lets a hotkey through while HotkeysEnabled is false; if this is false as well, GetAxisValue
    /// gives 0 without reading the axis.
    /// </summary>
    protected override bool InternalIsByGamepad(string id) => input[id].IsByGamepad;
}
