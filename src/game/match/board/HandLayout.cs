using vrk.core.ui.layout;
using vrk.core.ui.space;

namespace vantrel.match.board;

/// <summary>Things lie like cards in a hand: in a bow, each a little over the one before, and closer together where there are many.</summary>
public sealed class HandLayout : OnDemandLayout
{
    private const float height = 0.01f;

    private float step = 1;
    private float maxWidth = 6;
    private float middleWidth = float.PositiveInfinity;
    private float leastScale = 1;
    private float turn = -1;
    private float gap;

    /// <summary>From one card's middle to the next while there is room.</summary>
    public float Step
    {
        get => step;
        set => change(ref step, value);
    }

    /// <summary>The first and the last card are no farther apart.</summary>
    public float MaxWidth
    {
        get => maxWidth;
        set => change(ref maxWidth, value);
    }

    /// <summary>What is wider than this doesn't grow to both sides any more, only to the right.</summary>
    public float MiddleWidth
    {
        get => middleWidth;
        set => change(ref middleWidth, value);
    }

    /// <summary>How small cards may get before one lies over what stands at the edge of another.</summary>
    public float LeastScale
    {
        get => leastScale;
        set => change(ref leastScale, value);
    }

    /// <summary>How many degrees a card turns for each unit that it is to the right of the middle.</summary>
    public float Turn
    {
        get => turn;
        set => change(ref turn, value);
    }

    /// <summary>How much room stays free in the middle. With an odd number the middle card lies there alone.</summary>
    public float Gap
    {
        get => gap;
        set => change(ref gap, value);
    }

    protected override Bounds recalculate(List<LocalTransform> places)
    {
        var last = Items.Count - 1;
        var way = last > 0 ? MathF.Min(step, maxWidth / last) : 0;
        var shift = MathF.Max(0, (way * last) - middleWidth) / 2;
        var scale = last > 0 ? Math.Clamp(way / step, leastScale, 1) : 1;

        for (var i = 0; i <= last; i++)
        {
            // The bow is the one on which cards stand that turn by so much.
            var x = way * (i - (last / 2f));
            x += Math.Sign(x) * gap / 2;
            var y = x * x * turn * MathF.PI / 360;
            places.Add(new LocalTransform(new Vector3(x + shift, y, -height * i), new Vector3(scale), Rotations.FromEuler(0, 0, x * turn)));
        }

        return Bounds.FromSize(new Vector3(shift, 0, 0), new Vector3((way * Math.Max(last, 0)) + (last > 0 ? gap : 0), 0, 0));
    }
}
