using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>A row with the selected item at the origin. The others rise with their distance from it.</summary>
public sealed class ContextAndDepthArcLayout : OnDemandLayout
{
    private float arc;
    private float gap;
    private float depth;
    private int selectedIndex;

    /// <summary>How much an item rises, times its way from the selected one.</summary>
    public float Arc
    {
        get => arc;
        set => change(ref arc, value);
    }

    /// <summary>From one item's middle to the next.</summary>
    public float Gap
    {
        get => gap;
        set => change(ref gap, value);
    }

    /// <summary>How much farther back each item lies than the one before.</summary>
    public float Depth
    {
        get => depth;
        set => change(ref depth, value);
    }

    public int SelectedIndex
    {
        get => selectedIndex;
        set => change(ref selectedIndex, value);
    }

    protected override Bounds recalculate(List<LocalTransform> places)
    {
        for (var i = 0; i < Items.Count; i++)
        {
            var x = gap * (i - selectedIndex);
            places.Add(at(new Vector3(x, MathF.Abs(x) * arc, depth * i)));
        }

        return Bounds.FromSize(Vector3.Zero, new Vector3(gap * Items.Count, 0, arc * (Items.Count / 2)));
    }
}
