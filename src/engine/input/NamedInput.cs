namespace vrk.engine.input;

/// <summary>
/// An input that the game asks for by name, whatever device it comes from: a button, an axis, or both. An axis has keys
/// and buttons for either direction, or a gamepad's axis.
/// </summary>
public sealed class NamedInput(string name)
{
    public string Name { get; } = name;

    /// <summary>Can be exchanged at any time, for keys that players choose.</summary>
    public Key[] Keys { get; set; } = [];

    public GamepadButton[] Buttons { get; init; } = [];

    /// <summary>Keys that move the axis towards −1.</summary>
    public Key[] NegativeKeys { get; init; } = [];

    public GamepadButton[] NegativeButtons { get; init; } = [];

    public GamepadAxis[] Axes { get; init; } = [];

    /// <summary>From −1 to 1, without any smoothing.</summary>
    public float Value { get; private set; }

    /// <summary>Whether a key or button is held, in either direction.</summary>
    public bool IsHeld { get; private set; }

    public bool WentDown { get; private set; }

    public bool WentUp { get; private set; }

    /// <summary>Whether a gamepad has a part in that, and not keys alone.</summary>
    public bool IsByGamepad { get; private set; }

    internal void Read(Input input)
    {
        var wasHeld = IsHeld;
        IsHeld = WentDown = WentUp = IsByGamepad = false;
        var positive = read(input.Keyboard, Keys) | read(input.Gamepads, Buttons);
        var negative = read(input.Keyboard, NegativeKeys) | read(input.Gamepads, NegativeButtons);

        // A gamepad that was unplugged or switched off cannot tell that its buttons went up.
        WentUp |= wasHeld && !IsHeld;
        Value = (positive ? 1 : 0) - (negative ? 1 : 0);

        foreach (var gamepad in input.Gamepads.Heard)
        {
            foreach (var axis in Axes)
            {
                var moved = gamepad.ValueOf(axis);
                Value = Math.Abs(moved) > Math.Abs(Value) ? moved : Value;
                IsByGamepad |= moved != 0;
            }
        }
    }

    private bool read(Keyboard keyboard, Key[] keys)
    {
        var held = false;

        foreach (var key in keys)
        {
            held |= take(keyboard.IsHeld(key), keyboard.WentDown(key), keyboard.WentUp(key));
        }

        return held;
    }

    private bool read(Gamepads gamepads, GamepadButton[] buttons)
    {
        var held = false;

        foreach (var gamepad in gamepads.Heard)
        {
            foreach (var button in buttons)
            {
                held |= take(gamepad.IsHeld(button), gamepad.WentDown(button), gamepad.WentUp(button));
                IsByGamepad |= gamepad.IsHeld(button) || gamepad.WentDown(button) || gamepad.WentUp(button);
            }
        }

        return held;
    }

    private bool take(bool held, bool wentDown, bool wentUp)
    {
        IsHeld |= held;
        WentDown |= wentDown;
        WentUp |= wentUp;

        // However short, a tap moves an axis for one frame.
        return held || wentDown;
    }
}
