namespace vrk.engine.drawing;

/// <summary>How a piece appears that is filled in part.</summary>
public enum FillWay
{
    /// <summary>From its left edge on.</summary>
    Right,

    /// <summary>Like the hand of a clock, from the top.</summary>
    Clockwise,
}
