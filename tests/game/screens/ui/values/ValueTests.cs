/*
 * Checks how times, countdowns, progress and amounts become text. Most tests build a small view
 * with build(), give its SubscriptionProvider a DataComposition, run frames and read the one Text
 * of the view. Nothing reaches the label without a frame, so each reading comes after one.
 */
using vantrel.data;
using vantrel.ui.values;
using vrk.engine.drawing;

namespace vantrel.tests.ui.values;

public sealed class ValueTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The time is 1 day, 2 hours, 3 minutes and 4 seconds. HH counts the day in, 24 + 2 = 26,
    /// while hh gives only the 2, padded to 02. What stands in quotes is copied as it is.
    /// </summary>
    [Theory]
    [InlineData("HH", "26")]
    [InlineData("d", "1")]
    [InlineData("hh:m", "02:3")]
    [InlineData("'D'D", "D1")]
    public void Time_IsWrittenInTheGamesNotation(string format, string expected) =>
        Assert.Equal(expected, TimeSpanExtensions.ToString(new TimeSpan(1, 2, 3, 4), format));

    /// <summary>
    /// 50 hours are two whole days and show as 2, 7 hours show as 7, and at 3 hours minutes and
    /// seconds are written as well.
    /// </summary>
    [Theory]
    [InlineData(50, "2")]
    [InlineData(7, "7")]
    [InlineData(3, "3:00:00")]
    public void Countdown_GetsMoreExactTowardsTheEnd(int hours, string expected)
    {
        var provider = build("<CountdownTimerRenderer/>");
        // The extra half second outlasts the frame before the reading. Without it, 3 hours could
        // already read 2:59:59.
        provider.Data = new DataComposition(new CountdownTimerData(TimeSpan.FromHours(hours) + TimeSpan.FromMilliseconds(500), useLocalTime: true));
        game.RunFrame();
        Assert.Equal(expected, game.Find<Text>().Value);
    }

    /// <summary>Some texts have room for minutes and seconds only.</summary>
    [Theory]
    [InlineData(5, "5:00")]
    [InlineData(65, "1:05:00")]
    public void Countdown_LeavesNoHoursOut(int minutes, string expected)
    {
        // This format has no place for hours. 5 minutes fit into it, but 65 would lose their hour,
        // so 1:05:00 is expected instead.
        L.Localizer.SetPairs(new Dictionary<string, string> { ["clock"] = "m':'ss" });
        var provider = build("<CountdownTimerRenderer shortFormatLoc='clock'/>");
        provider.Data = new DataComposition(new CountdownTimerData(TimeSpan.FromMinutes(minutes) + TimeSpan.FromMilliseconds(500), useLocalTime: true));
        game.RunFrame();
        Assert.Equal(expected, game.Find<Text>().Value);
    }

    [Fact]
    public void CountdownsEnd_ComesOnce_AndAgainForANewTime()
    {
        var ends = 0;
        var provider = build("<CountdownTimerRenderer/>");
        game.Find<CountdownTimerRenderer>().OnTimeExpired.AddListener(() => ends++);

        for (var i = 1; i <= 2; i++)
        {
            provider.Data = new DataComposition(new CountdownTimerData(TimeSpan.FromSeconds(1), useLocalTime: true));
            game.RunFrames(20);
            // In the second round this still has to be 1: the first end isn't told again, and the
            // new one doesn't come before its second is over.
            Assert.Equal(i - 1, ends);
            game.RunFrames(40);
            Assert.Equal(i, ends);
        }
    }

    [Fact]
    public void Progress_FollowsItsData_AndIsFullBeyondTheLastTier()
    {
        var provider = build("<ProgressText/><ProgressSprite/>");
        var progress = new BasicProgress(3, 5);
        provider.Data = new DataComposition(progress);
        game.RunFrame();
        Assert.Equal(("3/5", 0.6f), (game.Find<Text>().Value, game.Find<Text>().Fill));

        // The same object changes, with no new DataComposition, so the label must follow the
        // object itself. 7 of 5 is cut to 5/5.
        progress.Set(7);
        game.RunFrame();
        Assert.Equal(("5/5", 1), (game.Find<Text>().Value, game.Find<Text>().Fill));

        // 600 lies beyond the last tier, 500, where no next one is left to measure against, so the
        // bar is full.
        provider.Data = new DataComposition(new BasicTieredProgress(600, [0, 100, 500], incrementOnPrevious: false, previousValue: 0));
        game.RunFrame();
        Assert.Equal(1, game.Find<Text>().Fill);
    }

    [Fact]
    public void Quantity_ShowsFromTwoOn()
    {
        var quantity = new BasicQuantity(1);
        build("<QuantityRenderer/>").Data = new DataComposition(quantity);
        game.RunFrame();
        Assert.Equal("", game.Find<Text>().Value);

        quantity.Set(3);
        game.RunFrame();
        Assert.Equal("x3", game.Find<Text>().Value);
    }

    /// <summary>Half way after half the time, and exactly there in the end; nothing is shown for none.</summary>
    [Fact]
    public void Amount_RunsToItsTarget()
    {
        build("<CountdownSpinner text='@label'/>");
        var spinner = game.Find<CountdownSpinner>();
        spinner.SetAmount(3000);
        spinner.Animate(1);
        // 15 frames are half of the one second, so 3,000 has run down to 1,500. The next 20 go
        // past the end, where zero shows as empty text.
        game.RunFrames(15);
        Assert.Equal("1,500", game.Find<Text>().Value);
        game.RunFrames(20);
        Assert.Equal("", game.Find<Text>().Value);
    }

    private SubscriptionProvider build(string view)
    {
        var provider = game.Build<SubscriptionProvider>($"<Canvas/><SubscriptionProvider/><Object><Text id='label'/>{view}</Object>");
        game.RunFrame();
        return provider;
    }
}
