/*
 * Checks how screen rects behave in the odd cases: negative sizes, rects that only touch, and
 * empty rects or none at all.
 */
using vrk.core.ui.space;

namespace vrk.core.tests.ui.space;

public sealed class ScreenRectTests
{
    [Fact]
    public void RectWithNegativeSize_LiesBetweenTheSameEdges()
    {
        var rect = new ScreenRect(10, 10, -4, -4);

        // The edges are 6 and 10 on both axes, whichever corner the rect was given from.
        Assert.Equal((6, 10, new Vector2(8)), (rect.Left, rect.Top, rect.Center));
        Assert.True(rect.Contains(new Vector2(7)));
        Assert.False(rect.Contains(new Vector2(11)));
    }

    [Fact]
    public void Intersection_IsWhatBothShare_EvenIfThatIsAnEdge()
    {
        var rect = new ScreenRect(0, 0, 10, 10);

        Assert.Equal(new ScreenRect(10, 0, 0, 5), ScreenRect.Intersection(rect, new ScreenRect(10, 0, 5, 5)));
        // The second rect spans 4 to 12 and 6 to 12, so 4 to 10 and 6 to 10 are shared.
        Assert.Equal(new ScreenRect(4, 6, 6, 4), ScreenRect.Intersection(rect, new ScreenRect(12, 12, -8, -6)));
        Assert.Equal(default, ScreenRect.Intersection(rect, new ScreenRect(11, 0, 5, 5)));
    }

    [Fact]
    public void RectAroundOthers_LeavesOutEmptyOnes_ButForTheFirst()
    {
        var (rect, empty) = (new ScreenRect(5, 5, 5, 5), new ScreenRect(0, 0, 0, 9));

        Assert.Equal(rect, ScreenRect.Encapsulating([rect, empty]));
        // The first rect is the start that others extend, so even without width its corner at 0, 0
        // counts.
        Assert.Equal(new ScreenRect(0, 0, 10, 10), ScreenRect.Encapsulating([empty, rect]));
        Assert.EndsWith("rects.Count: 0", Assert.Throws<InvalidOperationException>(() => ScreenRect.Encapsulating([])).Message);
    }
}
