namespace vrk.engine.ui;

public enum NavigationMode
{
    /// <summary>Keys neither reach the control nor leave it.</summary>
    None,

    /// <summary>Only to controls on the left and right.</summary>
    Horizontal,

    /// <summary>Only to controls above and below.</summary>
    Vertical,

    /// <summary>To the nearest control in each direction.</summary>
    Automatic,

    /// <summary>Only to the controls that are named.</summary>
    Explicit,
}

/// <summary>Where the selection goes from a control when the player moves it by keys or a gamepad.</summary>
public sealed record Navigation
{
    public static Navigation Automatic { get; } = new();

    [Authored]
    public NavigationMode Mode { get; init; } = NavigationMode.Automatic;

    [Authored]
    public Selectable? Left { get; init; }

    [Authored]
    public Selectable? Right { get; init; }

    [Authored]
    public Selectable? Up { get; init; }

    [Authored]
    public Selectable? Down { get; init; }

    public Selectable? Named(MoveDirection direction) =>
        direction switch
        {
            MoveDirection.Left => Left,
            MoveDirection.Right => Right,
            MoveDirection.Up => Up,
            MoveDirection.Down => Down,
            _ => null,
        };

    public bool Allows(MoveDirection direction) =>
        Mode switch
        {
            NavigationMode.Automatic => direction != MoveDirection.None,
            NavigationMode.Horizontal => direction is MoveDirection.Left or MoveDirection.Right,
            NavigationMode.Vertical => direction is MoveDirection.Up or MoveDirection.Down,
            _ => false,
        };
}
