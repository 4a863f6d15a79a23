/*
 * Checks the upper limits of the random delays, and that a slot time or ceiling of 0 is refused.
 */
using vrk.core.networking;

namespace vrk.core.tests.networking;

public sealed class ExponentialBackoffTests
{
    [Fact]
    public void Backoff_DoublesItsRangeUpToTheCeiling()
    {
        var highest = new float[5];

        for (var run = 0; run < 1000; run++)
        {
            var backoff = new ExponentialBackoff(0.5f, 3);

            for (var i = 0; i < highest.Length; i++)
            {
                highest[i] = Math.Max(highest[i], backoff.GetDelay());
            }
        }

        // The limit is 0.5 * (2^n - 1) for attempt n, with n held at 3: 0.5, 1.5, then 3.5 for
        // good. A thousand runs make it all but certain that each limit is hit.
        Assert.Equal([0.5f, 1.5f, 3.5f, 3.5f, 3.5f], highest);
        Assert.Equal("slotTime", Assert.Throws<ArgumentOutOfRangeException>(() => new ExponentialBackoff(0, 0)).ParamName);
        Assert.Equal("exponentCeiling", Assert.Throws<ArgumentOutOfRangeException>(() => new ExponentialBackoff(1, 0)).ParamName);
    }
}
