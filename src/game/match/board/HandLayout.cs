using vrk.core.ui.layout;
using vrk.core.ui.space;

namespace vantrel.match.board;

/// <summary>Things lie like cards in a hand: in a bow, each a little over the one before, and closer together where there are many.</summary>
public sealed class HandLayout : OnDemandLayout
{
    private const float height = 0.01f;

    private float step = 1;
    private float maxWidth = 6;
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

        for (var i = 0; i <= last; i++)
        {
            // The bow is the one on which cards stand that turn by so much.
            var x = way * (i - (last / 2f));
            x += Math.Sign(x) * gap / 2;
            var y = x * x * turn * MathF.PI / 360;
            places.Add(new LocalTransform(new Vector3(x, y, -height * i), Vector3.One, Rotations.FromEuler(0, 0, x * turn)));
        }

        return Bounds.FromSize(Vector3.Zero, new Vector3((way * Math.Max(last, 0)) + (last > 0 ? gap : 0), 0, 0));
    }
}
