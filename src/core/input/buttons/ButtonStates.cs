namespace vrk.core.input.buttons;

/// <summary>How a button looks.</summary>
public enum ButtonStates
{
    Up = 0,
    Over = 1,
    Down = 2,
    Disabled = 3,
}
