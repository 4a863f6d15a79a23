using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>
/// How a piece of a control looks in one state. A control has a small table of them; what no row names looks as it was made.
/// The rows for "focused" and "on" come on top of the others, and later rows on top of earlier ones.
/// </summary>
public sealed class Style
{
    [Authored]
    public ControlState State { get; set; }

    [Authored]
    public Visual? Of { get; set; }

    [Authored]
    public Color? Tint { get; set; }

    /// <summary>The colours of a panel.</summary>
    [Authored]
    public Color? Top { get; set; }

    [Authored]
    public Color? Bottom { get; set; }

    [Authored]
    public Color? Edge { get; set; }

    [Authored]
    public Color? Shadow { get; set; }

    /// <summary>Makes a panel lighter by a part of the way to white, so that one row serves panels of several colours.</summary>
    [Authored]
    public float Light { get; set; }

    /// <summary>Turns a panel's colours upside down.</summary>
    [Authored]
    public bool Flip { get; set; }
}
