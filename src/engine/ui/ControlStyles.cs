using vrk.engine.animation;

namespace vrk.engine.ui;

/// <summary>Shows the state of a control on its pieces, by the rows of its tables.</summary>
internal sealed class ControlStyles
{
    /// <summary>How long a change takes, in seconds.</summary>
    private const float changeTime = 0.1f;

    private readonly List<StyledPiece> pieces = [];
    private (ControlState State, bool IsFocused, bool IsOn) shown;
    private float passed;

    /// <summary>Takes the colours of a state at once: what comes into sight doesn't change before the player's eyes.</summary>
    public void PutOn(Selectable control, in (ControlState State, bool IsFocused, bool IsOn) state)
    {
        if (control.Sheet.Exists())
        {
            add(control, control.Sheet.Styles);
        }

        add(control, control.Styles);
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

    private void add(Selectable control, List<Style> rows)
    {
        foreach (var row in rows)
        {
            var found = row.Find(control.Object);

            if (!found.Exists())
            {
                continue;
            }

            var piece = pieces.Find(known => known.Piece == found);

            if (piece is null)
            {
                pieces.Add(piece = new StyledPiece(found));
            }

            piece.Styles.Add(row);
        }
    }
}
