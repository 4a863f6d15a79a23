/*
 * Checks the cubic easings at quarters, whose cubes floats hold exactly, so equality needs no
 * tolerance: OutCubic(0.25) is 1 - 0.75³ = 0.578125.
 */
using vrk.engine.animation;

namespace vrk.engine.tests.animation;

public sealed class EasingTests
{
    [Fact]
    public void Easings_GoAllTheWay_AndAreSlowAtTheirEnds()
    {
        float[] times = [0, 0.25f, 0.5f, 0.75f, 1];

        Assert.Equal([0, 0.578125f, 0.875f, 0.984375f, 1], times.Select(Easing.OutCubic));
        Assert.Equal([0, 0.0625f, 0.5f, 0.9375f, 1], times.Select(Easing.InOutCubic));
    }
}
