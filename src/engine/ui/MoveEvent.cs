namespace vrk.engine.ui;

public enum MoveDirection
{
    Left = 0,
    Up = 1,
    Right = 2,
    Down = 3,
    None = 4,
}

/// <summary>The player wants to move on by keys or a gamepad.</summary>
public sealed class MoveEvent(EventSystem eventSystem) : UiEvent(eventSystem)
{
    private const float zero = 1e-5f;

    public Vector2 Vector { get; private set; }

    public MoveDirection Direction { get; private set; } = MoveDirection.None;

    /// <summary>The direction that a stick points to, most of all: up or down where both are as strong.</summary>
    public static MoveDirection DirectionOf(Vector2 vector) =>
        MathF.Abs(vector.X) < zero && MathF.Abs(vector.Y) < zero ? MoveDirection.None
        : MathF.Abs(vector.X) > MathF.Abs(vector.Y) ? vector.X > 0 ? MoveDirection.Right : MoveDirection.Left
        : vector.Y > 0 ? MoveDirection.Up : MoveDirection.Down;

    /// <summary>Makes the event fresh, for this movement.</summary>
    public void Reset(Vector2 vector)
    {
        Reset();
        Vector = vector;
        Direction = DirectionOf(vector);
    }
}
