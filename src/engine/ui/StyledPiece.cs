using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>
/// Lays the colours of a control's state over a piece, whose own colours stay as they are: they can be read, changed and
/// copied at any time.
/// </summary>
internal sealed class StyledPiece(Visual piece)
{
    private ControlState state;
    private bool isFocused;
    private bool isOn;
    private PieceColors from;
    private float part = 1;

    public Visual Piece { get; } = piece;

    /// <summary>The rows for this piece.</summary>
    public List<Style> Styles { get; } = [];

    /// <summary>What the piece looks like at this moment.</summary>
    public PieceColors Now => part < 1 ? PieceColors.Lerp(from, aim, part) : aim;

    private PieceColors aim
    {
        get
        {
            var colors = Piece.OwnColors;

            foreach (var style in Styles)
            {
                if (applies(style.State))
                {
                    colors = colors.With(style);
                }
            }

            return colors;
        }
    }

    /// <summary>Begins to change to the looks of another state.</summary>
    /// <returns>Whether they differ from what shows.</returns>
    public bool Begin(ControlState newState, bool focused, bool on)
    {
        from = Now;
        (state, isFocused, isOn) = (newState, focused, on);
        part = aim != from ? 0 : 1;
        return part < 1;
    }

    /// <param name="way">How much of the change is done, from 0 to 1.</param>
    public void Show(float way)
    {
        if (part < 1)
        {
            part = way;
            Piece.Changed();
        }
    }

    private bool applies(ControlState row) =>
        row switch
        {
            ControlState.Focused => isFocused,
            ControlState.On => isOn,
            _ => row == state,
        };
}
