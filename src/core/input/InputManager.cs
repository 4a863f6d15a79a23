namespace vrk.core.input;

/// <summary>What the player points at and presses. All who ask within a frame get the same.</summary>
public class InputManager : Component
{
    /// <summary>The mouse; null while it does not count.</summary>
    public virtual InputSample? Cursor => null;

    /// <summary>What is down in this frame.</summary>
    public virtual IReadOnlyList<Press> Presses => [];

    public bool IsMouseOver(Transform transform) => Cursor is { } cursor && cursor.Contains(transform);
}
