namespace vrk.engine.ui;

/// <summary>Places its object's children in rows of equal cells, from left to right and then downwards.</summary>
public sealed class GridLayout : LayoutGroup
{
    private Vector2 cell = new(100);
    private Vector2 spacing;
    private int columns;

    [Authored]
    public Vector2 Cell
    {
        get => cell;
        set => Change(ref cell, value);
    }

    /// <summary>Between columns and between rows.</summary>
    [Authored]
    public Vector2 Spacing
    {
        get => spacing;
        set => Change(ref spacing, value);
    }

    /// <summary>0 for as many as there is room for.</summary>
    [Authored]
    public int Columns
    {
        get => columns;
        set => Change(ref columns, value);
    }

    /// <summary>How many cells a full row has.</summary>
    public int RowLength =>
        columns > 0 ? columns : Math.Max(1, (int)((room(LayoutAxis.Horizontal) + spacing.X + 0.001f) / MathF.Max(1, cell.X + spacing.X)));

    private int rows => (Items.Length + RowLength - 1) / RowLength;

    public override LayoutNeed Measure(LayoutAxis axis)
    {
        if (axis == LayoutAxis.Vertical)
        {
            var height = lengthOf(rows, axis);
            return new LayoutNeed(height, height, 0);
        }

        // About as wide as high, if nobody says.
        var wanted = columns > 0 ? columns : (int)MathF.Ceiling(MathF.Sqrt(Items.Length));
        return new LayoutNeed(lengthOf(columns > 0 ? columns : Math.Min(1, Items.Length), axis), lengthOf(wanted, axis), 0);
    }

    internal override void Arrange(LayoutAxis axis)
    {
        var length = RowLength;
        var count = axis == LayoutAxis.Horizontal ? Math.Min(length, Items.Length) : rows;
        var (size, gap) = (cell[(int)axis], spacing[(int)axis]);
        var free = room(axis) - (lengthOf(count, axis) - Padding.Along(axis));

        if (Expand.Has(axis) && count > 0)
        {
            // A last row that isn't full has cells as wide as the others.
            var cells = axis == LayoutAxis.Horizontal ? length : count;
            size = MathF.Max(size, (room(axis) - (gap * (cells - 1))) / cells);
            free = 0;
        }

        var first = Padding.Before(axis) + (free * Align.Before(axis));

        for (var i = 0; i < Items.Length; i++)
        {
            var item = Items[i];
            var place = first + ((size + gap) * (axis == LayoutAxis.Horizontal ? i % length : i / length));
            Place(item, axis, place, size, NeedOf(item, axis));
        }
    }

    private float room(LayoutAxis axis) => ((RectTransform)Transform).Size[(int)axis] - Padding.Along(axis);

    private float lengthOf(int cells, LayoutAxis axis) =>
        (cells * (cell[(int)axis] + spacing[(int)axis])) - (cells > 0 ? spacing[(int)axis] : 0) + Padding.Along(axis);
}
