/*
 * Pins down two edges of ZarnTime: spans are cut to whole milliseconds, and the largest value
 * absorbs additions instead of overflowing.
 */
using System.Globalization;

namespace vrk.core.tests.zarnServer;

public sealed class ZarnTimeTests
{
    [Fact]
    public void Arithmetic_CountsWholeMilliseconds()
    {
        var time = new ZarnTime(1000);
        // At 10,000 ticks to the millisecond this is 1.9 ms. The fraction is dropped in both
        // directions, which gives 1001 and 999, not 1002 and 998.
        var span = TimeSpan.FromTicks(19_000);

        Assert.Equal((1001, 999), ((time + span).Timestamp, (time - span).Timestamp));
        Assert.Equal(TimeSpan.FromMilliseconds(-1000), ZarnTime.MinValue - time);

        var endOfFebruary = time.AddDays(30).AddMonths(1);
        Assert.Equal((2, 28), (endOfFebruary.Month, endOfFebruary.Day));
    }

    [Fact]
    public void Never_CanBeShownAndCountedTo()
    {
        Assert.Equal("12/31/9999 23:59:59", ZarnTime.MaxValue.ToString(CultureInfo.InvariantCulture));
        Assert.All(
            [ZarnTime.MaxValue.AddMonths(1), ZarnTime.MaxValue.AddDays(1), ZarnTime.MaxValue.AddHours(1), ZarnTime.MaxValue + TimeSpan.FromDays(1)],
            static later => Assert.Equal(ZarnTime.MaxValue, later));
        Assert.True(ZarnTime.MaxValue - new ZarnTime(5) > TimeSpan.FromDays(365_000));
    }
}
