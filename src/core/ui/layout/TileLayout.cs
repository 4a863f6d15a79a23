using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.ui.layout;

/// <summary>
/// Rows of equal cells, or columns. What finds no room any more stays at the origin, after all others.
/// </summary>
public sealed class TileLayout : OnDemandLayout
{
    private Modes mode;
    private Vector2 gap;
    private Edges border;
    private Vector2 maxSize;
    private Align2 alignment = new(Align.Negative, Align.Positive);
    private Direction2 direction = new(Direction.Positive, Direction.Negative);

    public enum Modes
    {
        RowsFirst = 0,
        ColumnsFirst = 1,
    }

    public Modes Mode
    {
        get => mode;
        set => change(ref mode, value);
    }

    public Vector2 Gap
    {
        get => gap;
        set => change(ref gap, value);
    }

    /// <summary>Kept free around the cells.</summary>
    public Edges Border
    {
        get => border;
        set => change(ref border, value);
    }

    /// <summary>How much room there is around the origin; 0 for as much as is wanted.</summary>
    public Vector2 MaxSize
    {
        get => maxSize;
        set => change(ref maxSize, value);
    }

    /// <summary>Where in that room the cells lie.</summary>
    public Align2 Alignment
    {
        get => alignment;
        set => change(ref alignment, value);
    }

    /// <summary>Where the next cell goes, and the next row.</summary>
    public Direction2 LayoutDirection
    {
        get => direction;
        set => change(ref direction, value);
    }

    protected override Bounds recalculate(List<LocalTransform> places)
    {
        var cell = Vector3.Zero;

        foreach (var item in Items)
        {
            cell = Vector3.Max(cell, item.Size);
        }

        // Cells follow each other on the first axis, rows or columns on the second.
        var (first, second) = mode switch
        {
            Modes.RowsFirst => (0, 1),
            Modes.ColumnsFirst => (1, 0),
            _ => throw new NotSupportedException($"Unsupported Mode: {mode}"),
        };
        var (perGroup, groups) = (capacity(first, cell[first]), capacity(second, cell[second]));
        groups = perGroup < 1 || Items.Count == 0 ? 0 : Math.Clamp(((Items.Count - 1) / perGroup) + 1, 0, Math.Max(0, groups));

        var size = Vector3.Zero;
        var across = run(second, groups, cell[second]);

        for (var group = 0; group < groups; group++)
        {
            var count = Math.Min(perGroup, Items.Count - places.Count);
            var along = run(first, count, cell[first]);
            size[first] = MathF.Max(size[first], along.Size);

            for (var i = 0; i < count; i++)
            {
                var place = Vector3.Zero;
                place[first] = along.Start + (along.Step * i);
                place[second] = across.Start + (across.Step * group);
                places.Add(at(place));
            }
        }

        while (places.Count < Items.Count)
        {
            places.Add(LocalTransform.IdentityTransform);
        }

        if (groups > 0)
        {
            (size[second], size.Z) = (across.Size, cell.Z);
        }

        var center = alignment.ToScaler() * (maxSize - size.ToV2()) / 2;
        return Bounds.FromSize(new Vector3(maxSize.X == 0 ? 0 : center.X, maxSize.Y == 0 ? 0 : center.Y, 0), size);
    }

    private (float Low, float High) bordersOf(int axis) => axis == 0 ? (border.Left, border.Right) : (border.Bottom, border.Top);

    /// <summary>How many cells there is room for; 0 or less if the borders leave none.</summary>
    private int capacity(int axis, float cell)
    {
        if (maxSize[axis] == 0)
        {
            return int.MaxValue;
        }

        if (maxSize[axis] < cell)
        {
            return 1;
        }

        var (low, high) = bordersOf(axis);
        var more = (maxSize[axis] - cell - low - high) / (cell + gap[axis]);
        var whole = MathF.Ceiling(more);

        // What fits exactly must not be lost to rounding.
        return (int)((FloatUtil.Approximately(whole, more) ? whole : MathF.Floor(more)) + 1);
    }

    /// <summary>Cells side by side on one axis: how long they are, with the borders, where the first one's middle is, and how far the next.</summary>
    private (float Size, float Start, float Step) run(int axis, int count, float cell)
    {
        if (count == 0)
        {
            return default;
        }

        var (low, high) = bordersOf(axis);
        var way = direction[axis].ToScaler();
        var size = low + high + (way == 0 ? cell : (count * cell) + ((count - 1) * gap[axis]));
        var step = (cell + gap[axis]) * way;
        var room = maxSize[axis] == 0 || FloatUtil.Approximately(size, maxSize[axis]) ? size : maxSize[axis];

        if (room < size)
        {
            (size, step) = (cell + low + high, 0);
        }

        var side = maxSize[axis] == 0 ? Align.Center : alignment[axis];
        var free = MathF.Max(0, room - size);

        if (way == 0)
        {
            var edge = (room - cell) / 2;
            var start = side switch
            {
                Align.Center => (low - high) / 2,
                Align.Negative => low - edge,
                Align.Positive => edge - high,
                _ => 0,
            };
            return (size, start, step);
        }

        var before = side == Align.Center ? free / 2 : side.ToScaler() == way ? free : 0;
        return (size, (way * (before - ((room - cell) / 2))) + (way > 0 ? low : -high), step);
    }
}
