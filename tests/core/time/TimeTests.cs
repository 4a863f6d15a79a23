/*
 * Checks the clocks of the game: server time, the speed of game time, the written time of the
 * device, and the conversion of Unix time. Frames are run with a set length in seconds, so the
 * expected times can be worked out by hand.
 */
using System.Globalization;
using vrk.core.time;
using vrk.testing;

namespace vrk.core.tests.time;

public sealed class TimeTests
{
    [Fact]
    public void ServerClock_FollowsTheFirstTimeStamp()
    {
        using var game = new HeadlessGame();
        Assert.Throws<InvalidOperationException>(() => ServerClock.CurrentServerTime);

        ServerClock.SetTime(1000);
        game.RunFrame(2);
        ServerClock.SetTime(900_000);

        // The first stamp of 1000 milliseconds is 1 second, and the frame adds 2, which makes 3.
        // The later stamp of 900 seconds is ignored. Before the first stamp, reading the clock
        // throws.
        Assert.Equal(DateTime.UnixEpoch.AddSeconds(3), ServerClock.CurrentServerTime);
        Assert.Equal(DateTimeKind.Utc, ServerClock.CurrentServerTime.Kind);
    }

    [Fact]
    public void Timelord_SetsTheSpeedOfGameTime()
    {
        using var game = new HeadlessGame();
        var lord = game.Add<Timelord>();
        lord.DefaultTimeScale = 2;
        game.RunFrame(1);
        Assert.Equal(2, Time.Delta);

        lord.SpeedUpActive = true;
        lord.SlowDownActive = true;
        // The two speeds exclude each other, and the one that is already active stays.
        Assert.False(lord.SlowDownActive);
    }

    [Theory]
    [InlineData("en-US", "1:05 PM")]
    [InlineData("de-DE", "13:05")]
    public void DeviceTime_IsWrittenAsThePlayerIsUsedTo(string culture, string written)
    {
        using var game = new HeadlessGame();
        game.Host.StartedAt = new DateTimeOffset(2026, 5, 4, 13, 5, 0, TimeSpan.FromHours(9));
        game.Host.Machine.Facts = game.Host.Machine.Facts with { Culture = CultureInfo.GetCultureInfo(culture) };
        // Some culture data puts a narrow no-break space before PM, so it is made a plain space
        // before the comparison.
        Assert.Equal(written, DeviceTime.GetDeviceTimeString().Replace('\u202F', ' '));
    }

    [Fact]
    public void UnixTime_RoundsDownAlsoBeforeTheEpoch()
    {
        Assert.Equal(DateTimeKind.Utc, UnixTimeUtil.DateTimeFromMilliseconds(0).Kind);
        // -1001 milliseconds lie between -2 and -1 seconds. Rounding down gives -2, while cutting
        // off the fraction would give -1.
        Assert.Equal(-2, UnixTimeUtil.ToUnixTimeSeconds(UnixTimeUtil.DateTimeFromMilliseconds(-1001)));
        Assert.Throws<ArgumentOutOfRangeException>(() => UnixTimeUtil.DateTimeFromMilliseconds(long.MaxValue));
    }
}
