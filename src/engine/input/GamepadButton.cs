namespace vrk.engine.input;

/// <summary>The buttons of a gamepad by their place, since makers print different letters on them.</summary>
public enum GamepadButton
{
    South,
    East,
    West,
    North,
    Back,
    Guide,
    Start,
    LeftStick,
    RightStick,
    LeftShoulder,
    RightShoulder,
    Up,
    Down,
    Left,
    Right,
    Extra,
    UpperRightPaddle,
    UpperLeftPaddle,
    LowerRightPaddle,
    LowerLeftPaddle,
    Touchpad,

    /// <summary>A trigger counts as a button too: from halfway down.</summary>
    LeftTrigger,
    RightTrigger,
}
