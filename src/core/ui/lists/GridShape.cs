namespace vrk.core.ui.lists;

/// <summary>Where the cells of a <see cref="ScrollGrid"/> lie. Places count from the upper left corner of its contents, downwards.</summary>
/// <param name="Cell">The size of each.</param>
/// <param name="Columns">How many stand in a row.</param>
/// <param name="Gap">What is free between the columns and beside them.</param>
/// <param name="Spacing">What is free between the rows and above the first.</param>
/// <param name="Stretches">Whether cells get that size. Otherwise they are scaled to it, with all that is on them.</param>
internal readonly record struct GridShape(Vector2 Cell, int Columns, float Gap, float Spacing, bool Stretches)
{
    /// <summary>Cells shrink down to this part if only then the last row in sight is whole.</summary>
    private const float mostShrinking = 0.88f;

    /// <summary>From the beginning of a row to that of the next.</summary>
    public float Pitch => Cell.Y + Spacing;

    /// <summary>Fills rows as wide as the window with cells that are at least so wide. If that is 0, each takes a row and keeps its height.</summary>
    public static GridShape Fit(Vector2 window, Vector2 template, float leastWidth, float spacing)
    {
        if (leastWidth <= 0)
        {
            return new GridShape(new Vector2(MathF.Max(1, window.X - (2 * spacing)), template.Y), 1, spacing, spacing, Stretches: true);
        }

        var columns = Math.Max(1, (int)((window.X - spacing) / (leastWidth + spacing)));
        var ratio = template.Y / template.X;
        var width = ((window.X - spacing) / columns) - spacing;
        var wholeRows = MathF.Max(1, MathF.Round((window.Y - spacing) / ((width * ratio) + spacing)));
        var fitting = (((window.Y - spacing) / wholeRows) - spacing) / ratio;

        // Whole units stay exact, however far down a row is.
        width = MathF.Floor(fitting < width && fitting >= width * mostShrinking ? fitting : width);
        return new GridShape(
            new Vector2(width, MathF.Floor(width * ratio)), columns, (window.X - (columns * width)) / (columns + 1), spacing, Stretches: false);
    }

    public int RowsOf(int count) => (count + Columns - 1) / Columns;

    public float HeightOf(int count) => Spacing + (RowsOf(count) * Pitch);

    /// <summary>How many rows a window shows whole.</summary>
    public int RowsWithin(float height) => Math.Max(1, (int)((height - Spacing) / Pitch));

    public Vector2 MiddleOf(int index) =>
        new Vector2(Gap + (index % Columns * (Cell.X + Gap)), Spacing + (index / Columns * Pitch)) + (Cell / 2);

    /// <summary>The cell at a place, whether there is an item for it or not; −1 between cells.</summary>
    public int IndexAt(Vector2 place)
    {
        var (x, y) = (place.X - Gap, place.Y - Spacing);
        var column = (int)(x / (Cell.X + Gap));
        var isOnCell = x >= 0 && y >= 0 && column < Columns && x % (Cell.X + Gap) <= Cell.X && y % Pitch <= Cell.Y;
        return isOnCell ? ((int)(y / Pitch) * Columns) + column : -1;
    }

    /// <summary>Puts a child of the contents where the item with this index belongs.</summary>
    public void Put(RectTransform cell, int index)
    {
        cell.AnchorMin = cell.AnchorMax = new Vector2(0, 1);
        cell.Pivot = new Vector2(0.5f);

        if (Stretches)
        {
            cell.SetSize(Cell);
        }
        else
        {
            var scale = Cell.X / cell.Size.X;
            cell.LocalScale = new Vector3(scale, scale, 1);
        }

        cell.AnchoredPosition = MiddleOf(index) * new Vector2(1, -1);
    }
}
