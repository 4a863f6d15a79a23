/*
 * Lays boxes in a row along one axis, with no limit on its length. The base class calls
 * recalculate when places or bounds are read after the version has moved. That method first sums
 * up the sizes, then moves a cursor over the items in list order, so places match Items by index.
 */
using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>One thing after the other along one axis, always at the same distance, for as long as there are any.</summary>
public sealed class SimpleAxisLayout : OnDemandLayout
{
    private Axis axis;
    private Direction direction = Direction.Positive;
    private Align align;
    private float gap;
    private float startPadding;
    private float endPadding;

    public Axis Axis
    {
        get => axis;
        set => change(ref axis, value);
    }

    public Direction Direction
    {
        get => direction;
        set => change(ref direction, value);
    }

    /// <summary>On which side of the origin the row lies.</summary>
    public Align Align
    {
        get => align;
        set => change(ref align, value);
    }

    public float Gap
    {
        get => gap;
        set => change(ref gap, value);
    }

    /// <summary>Kept free before the first item.</summary>
    public float StartPadding
    {
        get => startPadding;
        set => change(ref startPadding, FloatUtil.Approximately(startPadding, value) ? startPadding : value);
    }

    /// <summary>Kept free after the last item.</summary>
    public float EndPadding
    {
        get => endPadding;
        set => change(ref endPadding, FloatUtil.Approximately(endPadding, value) ? endPadding : value);
    }

    protected override Bounds recalculate(List<LocalTransform> places)
    {
        var (unit, way, side) = (AxisUtil.AxisAsVector3(axis, 1), direction.ToScaler(), align.ToScaler());
        var (total, largest) = (Vector3.Zero, Vector3.Zero);

        foreach (var item in Items)
        {
            total += item.Size;
            largest = Vector3.Max(largest, item.Size);
        }

        // Gaps lie only between items: sizes 1 and 2 with a gap of 0.5 make 3.5. Max keeps an
        // empty list from counting a gap of -1 times.
        var size = way == 0 ? largest : largest.SetAxis(axis, total.GetAxis(axis) + (gap * Math.Max(0, Items.Count - 1)));
        var length = size * unit;
        // Where the row begins: for length 3.5, way 1 and no padding, side 0 gives -1.75 and side
        // 1 gives 0.
        var next = (length * (side - way) / 2) + (unit * startPadding * way);

        foreach (var item in Items)
        {
            // The cursor is at the item's near edge, so half its size leads to the middle;
            // subtracting Center allows for boxes that aren't centred on their own origin.
            places.Add(at(next + (item.Extents * unit * way) - item.Center));
            next += (item.Size + new Vector3(gap)) * unit * way;
        }

        return Bounds.FromSize(length * side / 2, size + (unit * (startPadding + endPadding)));
    }
}
