using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>
/// One thing after the other on each axis that has a direction, all on one spot on the others. They lie as far apart as they
/// may, but closer together, and in the end on top of each other, where there is too little room.
/// </summary>
public sealed class PileLayout : OnDemandLayout
{
    private Align3 alignment;
    private Direction3 direction;
    private Vector3 maxGap;
    private Vector3 maxSize;

    public Align3 Alignment
    {
        get => alignment;
        set => change(ref alignment, value);
    }

    public Direction3 LayoutDirection
    {
        get => direction;
        set => change(ref direction, value);
    }

    public Vector3 MaxGap
    {
        get => maxGap;
        set => change(ref maxGap, value);
    }

    /// <summary>The pile never takes more room, and lies within as much around the origin.</summary>
    public Vector3 MaxSize
    {
        get => maxSize;
        set => change(ref maxSize, value);
    }

    protected override Bounds recalculate(List<LocalTransform> places)
    {
        if (Items.Count == 0)
        {
            return default;
        }

        var (total, largest) = (Vector3.Zero, Vector3.Zero);

        foreach (var item in Items)
        {
            total += item.Size;
            largest = Vector3.Max(largest, item.Size);
        }

        var (center, size, side, first, gap) = (Vector3.Zero, Vector3.Zero, Vector3.Zero, Vector3.Zero, Vector3.Zero);
        var steps = Vector3.Zero;

        for (var axis = 0; axis < 3; axis++)
        {
            var isStacked = direction[axis] != Direction.Fixed;
            var (length, gaps) = (isStacked ? total[axis] : largest[axis], Items.Count - 1);
            gap[axis] = isStacked && gaps > 0 ? MathF.Min(maxGap[axis], (maxSize[axis] - length) / gaps) : 0;
            length += gap[axis] * gaps;

            // What is too large for the pile can't move in it.
            var way = largest[axis] > maxSize[axis] ? 0 : direction[axis].ToScaler();
            (side[axis], steps[axis]) = way == 0 ? (-alignment[axis].ToScaler(), 0) : (way, 1);
            first[axis] = findStart(axis, way, length, gap[axis]);
            size[axis] = MathF.Min(maxSize[axis], length);
            center[axis] = side[axis] * (first[axis] + ((length - maxSize[axis]) / 2));
        }

        var next = first;

        foreach (var item in Items)
        {
            places.Add(at((side * (next + item.Extents - (maxSize / 2))) - item.Center));
            next += steps * (item.Size + gap);
        }

        return Bounds.FromSize(center, size);
    }

    /// <summary>How far the first item is from the end where the pile begins.</summary>
    private float findStart(int axis, float way, float length, float gap)
    {
        var free = maxSize[axis] - length;

        if (free <= 0 || way == 0)
        {
            return 0;
        }

        return alignment[axis] switch
        {
            Align.Center => free / 2,
            Align.CenterAsymmetric => (maxSize[axis] / 2) - findMiddle(axis, gap),
            var side => side.ToScaler() == way ? free : 0,
        };
    }

    /// <summary>How far the middle item's middle, or that of the later of two, is from the beginning of the first one.</summary>
    private float findMiddle(int axis, float gap)
    {
        var (middle, before) = (Items.Count / 2, 0f);

        for (var i = 0; i < middle; i++)
        {
            before += Items[i].Size[axis] + gap;
        }

        return before + Items[middle].Extents[axis];
    }
}
