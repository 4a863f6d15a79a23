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

    /// <summary>
    /// In place of <see cref="Of"/>, for tables that several controls share: the name of an object below the control. Without
    /// any the row is for what the control's own object shows.
    /// </summary>
    [Authored]
    public string Piece { get; set; } = "";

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

    /// <summary>
    /// Makes a panel lighter by a part of the way to white, or darker below 0, so that one row serves panels of several colours.
    /// </summary>
    [Authored]
    public float Light { get; set; }

    /// <summary>Turns a panel's colours upside down.</summary>
    [Authored]
    public bool Flip { get; set; }

    /// <summary>The piece that the row is for; null if the control has none.</summary>
    internal Visual? Find(SceneObject control)
    {
        if (Of.Exists())
        {
            return Of;
        }

        var owner = Piece.Length == 0 ? control : find(control.Transform, Piece);
        return owner.Exists() ? owner.GetComponent<Visual>() : null;
    }

    /// <summary>What lies nearer comes first: a row may have buttons, whose pieces have the same names.</summary>
    private static SceneObject? find(Transform node, string name)
    {
        for (var i = 0; i < node.ChildCount; i++)
        {
            if (string.Equals(node.GetChild(i).Name, name, StringComparison.OrdinalIgnoreCase))
            {
                return node.GetChild(i).Object;
            }
        }

        for (var i = 0; i < node.ChildCount; i++)
        {
            var deeper = find(node.GetChild(i), name);

            if (deeper.Exists())
            {
                return deeper;
            }
        }

        return null;
    }
}
