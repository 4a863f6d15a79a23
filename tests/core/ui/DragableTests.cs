/*
 * Checks that a dragged thumb keeps to its limits even when the minimum is given as the larger
 * one.
 */
using vrk.core.ui;
using vrk.testing;

namespace vrk.core.tests.ui;

public sealed class DragableTests
{
    [Fact]
    public void Thumb_StaysWithinItsLimits_WhicheverOfThemComesFirst()
    {
        using var game = new HeadlessGame();
        var thumb = game.Build<Dragable>("<Dragable minimumPercent='0.75' maximumPercent='0.25' localBound2='100 0 0'/>");
        // The lower limit is 0.25, and a quarter of 100 is 25.
        Assert.Equal(25, thumb.Transform.LocalPosition.X);
        thumb.Percent = 1;
        Assert.Equal((0.75f, 75), (thumb.Percent, thumb.Transform.LocalPosition.X));
    }
}
