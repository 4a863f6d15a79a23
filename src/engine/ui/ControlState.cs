namespace vrk.engine.ui;

public enum ControlState
{
    Normal,

    /// <summary>A pointer is over it.</summary>
    Hover,

    /// <summary>It is being pressed.</summary>
    Down,

    /// <summary>It can't be used now.</summary>
    Disabled,

    /// <summary>It is selected, and the player moves by keys or a gamepad.</summary>
    Focused,

    /// <summary>A toggle is on, a list is open.</summary>
    On,
}
