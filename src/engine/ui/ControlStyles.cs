using vrk.engine.animation;

namespace vrk.engine.ui;

/// <summary>Shows the state of a control on its pieces, by the rows of its table.</summary>
internal sealed class ControlStyles
{
    /// <summary>How long a change takes, in seconds.</summary>
    private const float changeTime = 0.1f;

    private readonly List<StyledPiece> pieces = [];
    private (ControlState State, bool IsFocused, bool IsOn) shown;
    private float passed;

    /// <summary>Takes the colours of a state at once: what comes into sight doesn't change before the player's eyes.</summary>
    /// <param name="rows">The control's table. Content files and copies give the control another list than it was made with.</param>
    /// <param name="state">The state.</param>
    public void PutOn(List<Style> rows, in (ControlState State, bool IsFocused, bool IsOn) state)
    {
        foreach (var row in rows)
        {
            if (row.Of.Exists() && !pieces.Exists(piece => piece.Piece == row.Of))
            {
                pieces.Add(new StyledPiece(row.Of, rows));
            }
        }

        shown = state;

        foreach (var piece in pieces)
        {
            piece.Begin(shown.State, shown.IsFocused, shown.IsOn);
            piece.Show(1);
            piece.Piece.Styled = piece;
        }
    }

    public void TakeOff()
    {
        foreach (var piece in pieces)
        {
            if (piece.Piece.Styled == piece)
            {
                piece.Piece.Styled = null;
            }
        }

        pieces.Clear();
    }

    /// <summary>Begins to change to another state.</summary>
    /// <returns>Whether anything will look different.</returns>
    public bool Change(in (ControlState State, bool IsFocused, bool IsOn) state)
    {
        if (state == shown)
        {
            return false;
        }

        shown = state;
        passed = 0;
        var differs = false;

        foreach (var piece in pieces)
        {
            differs |= piece.Begin(shown.State, shown.IsFocused, shown.IsOn);
        }

        return differs;
    }

    /// <summary>Counts the time of the change from now on.</summary>
    public void Restart() => passed = 0;

    /// <returns>Whether the change goes on.</returns>
    public bool Step(float seconds)
    {
        passed += seconds;
        var part = Math.Min(passed / changeTime, 1);

        foreach (var piece in pieces)
        {
            piece.Show(Easing.OutCubic(part));
        }

        return part < 1;
    }
}
