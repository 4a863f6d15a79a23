namespace vrk.engine.input;

/// <summary>One finger on the screen in one frame.</summary>
/// <param name="Finger">Tells fingers apart while they are down; the lowest free number, from 0.</param>
/// <param name="Phase">What the finger does in this frame.</param>
/// <param name="Position">In pixels from the lower left corner of the screen.</param>
/// <param name="Delta">The way since the last frame.</param>
/// <param name="Kind">What touches.</param>
/// <param name="At">When it came or left that does so in this frame, in unscaled time; otherwise now. See <see cref="Mouse.ChangedAt"/>.</param>
/// <param name="IsResting">
/// Whether it has lain there for long while another one came to do something: it is a palm, or the hand that holds the device. Nobody means to press what
/// lies under that.
/// </param>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Delta, TouchKind Kind, double At, bool IsResting = false);

/// <summary>A finger that came and went between two frames begins in one frame and ends in the next.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,

    /// <summary>The system took the finger for itself; what it began should not be completed.</summary>
    Cancelled,
}

public enum TouchKind
{
    /// <summary>A finger on the screen itself.</summary>
    Direct,

    /// <summary>A finger on a surface apart from the screen.</summary>
    Remote,

    Stylus,
}
