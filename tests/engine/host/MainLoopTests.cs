/*
 * Lets MainLoop run on the headless host's clock and checks how it spaces frames, limits pictures
 * and comes to an end. Run() takes a limit in seconds and, optionally, a function called as it
 * runs: the tests use it to count frames and change settings, and returning true asks for the end.
 */
using vrk.engine.host;
using vrk.testing;

namespace vrk.engine.tests.host;

public sealed class MainLoopTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void KeepsToTheTargetRate_AndDoesNotHurryAfterASlowFrame()
    {
        game.Engine.Clock.TargetFrameRate = 10;
        var frames = game.Add<SlowAtTimes>();

        new MainLoop(game.Engine).Run(seconds: 2);

        // The third frame took a second, so the fourth begins a second later and the rest keep their distance.
        Assert.Equal([0, 0.1, 0.1, 1, 0.1, 0.1], frames.Unscaled.Take(6).Select(delta => Math.Round(delta, 4)));
        // The fourth frame follows a whole second, but game time advances by a third of one, so
        // that nothing leaps.
        Assert.Equal(1 / 3.0, frames.Scaled[3], 0.0001);
        // The slow second counts towards the two that were asked for.
        Assert.Equal(2, game.Host.RealTime, 0.15);
    }

    [Fact]
    public void FullRate_LastsUntilNobodyNeedsIt()
    {
        var clock = game.Engine.Clock;
        var frames = new int[4];
        clock.TargetFrameRate = 10;

        new MainLoop(game.Engine).Run(seconds: 4, () =>
        {
            // The limit of 3 keeps a call at 4 seconds inside the array.
            var second = Math.Min((int)game.Host.RealTime, 3);
            clock.FullRateUsers = second switch { 0 => 2, 1 => 1, _ => 0 };
            frames[second]++;
            return false;
        });

        // The target rate gives about 10 frames a second, so more than 15 means full rate, which
        // one remaining user is enough to hold.
        Assert.Equal([true, true, false, false], frames.Select(static count => count > 15));
    }

    /// <summary>Who waits for a server is served far more often than there is anything to see.</summary>
    [Fact]
    public void Haste_BringsMoreFrames_ButNoMorePictures()
    {
        var (drawing, screen, frames) = (game.Engine.Drawing, game.Host.Screen, 0);
        screen.IsWatched = true;
        game.Engine.Clock.HastyUsers = 1;

        new MainLoop(game.Engine).Run(seconds: 1, () =>
        {
            // Changes something to draw in each frame, so that pictures are held back by their own
            // pace and not for lack of news.
            drawing.QualityLevel = ++frames % 2;
            return false;
        });

        Assert.True(frames > 200, $"{frames} frames");
        Assert.InRange(screen.Pictures, 40, 63);
    }

    [Theory]
    [InlineData(1, double.PositiveInfinity)]
    [InlineData(100, 1)]
    public void EndsByItself_EvenIfNobodyAnswersTheQuestion(double seconds, double doneAfter)
    {
        game.Engine.Quit.Asked += () => false;
        new MainLoop(game.Engine).Run(seconds, () => game.Host.RealTime >= doneAfter);
        // Both cases are due to end at 1 second, yet none ends before 2: the loop waits a while
        // for an answer, then stops without it.
        Assert.InRange(game.Host.RealTime, 2, 20);
    }

    private sealed class SlowAtTimes : Component
    {
        public List<float> Unscaled { get; } = [];

        public List<float> Scaled { get; } = [];

        protected override void OnFrame()
        {
            Unscaled.Add(Time.UnscaledDelta);
            Scaled.Add(Time.Delta);

            if (Time.Frame == 3)
            {
                ((HeadlessHost)Engine.Current.Host).RealTime += 1;
            }
        }
    }
}
