using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>A hand of cards: a bent row in which all turn to one point. Where it gets too wide, they move together.</summary>
public sealed class ArcLayout : OnDemandLayout
{
    private float arc;
    private float maxWidth;
    private float minGap;
    private float depth;
    private Vector3 focusPoint;

    /// <summary>How far forward an item comes, times the square of its way from the middle.</summary>
    public float Arc
    {
        get => arc;
        set => change(ref arc, value);
    }

    public float MaxWidth
    {
        get => maxWidth;
        set => change(ref maxWidth, value);
    }

    /// <summary>From one item's middle to the next while there is room.</summary>
    public float MinGap
    {
        get => minGap;
        set => change(ref minGap, value);
    }

    /// <summary>How much higher each item lies than the one before.</summary>
    public float Depth
    {
        get => depth;
        set => change(ref depth, value);
    }

    /// <summary>What all items face.</summary>
    public Vector3 FocusPoint
    {
        get => focusPoint;
        set => change(ref focusPoint, value);
    }

    protected override Bounds recalculate(List<LocalTransform> places)
    {
        var spacing = MathF.Min(minGap, maxWidth / Items.Count);

        for (var i = 0; i < Items.Count; i++)
        {
            var x = spacing * (i - ((Items.Count - 1) / 2f));
            var place = new Vector3(x, depth * i, arc * x * x);
            places.Add(new LocalTransform(place, Vector3.One, Rotations.Look(focusPoint - place)));
        }

        return Bounds.FromSize(Vector3.Zero, new Vector3(maxWidth, 0, 0));
    }
}
