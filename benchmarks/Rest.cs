using System.Diagnostics;
using vantrel.testing;
using vantrel.ui.values;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>Measures screens on which nothing happens.</summary>
internal static class Rest
{
    /// <summary>What the main thread allocates in each frame, once all is there that was on its way.</summary>
    public static void Measure(Figures figures, string name, HeadlessGame game)
    {
        // They write a new text each minute, or each second of the last hour.
        game.All<UIClock>().ForEach(static clock => clock.Enabled = false);
        game.All<CountdownTimerRenderer>().ForEach(static countdown => countdown.Enabled = false);

        // A minute of the game is over within a second here, and the last pictures may still be on their way.
        var start = Stopwatch.GetTimestamp();
        game.WaitForThreads(() => Stopwatch.GetElapsedTime(start).TotalSeconds > 0.5);
        figures.Allocation(name, 0, () => game.Engine.RunFrame(HeadlessGame.FrameTime));
    }

    /// <summary>The same a minute after the player's last input, when they have seen all news, and whether anything is drawn anew then.</summary>
    public static void MeasureLate(Figures figures, string name, SignedInGame game)
    {
        game.RunFrames((int)(60 / HeadlessGame.FrameTime));
        Measure(figures, name, game);
        var before = game.Engine.Drawing.Version;
        game.RunFrames(WorstFrame.Frames);
        figures.Add($"{name}-drawn", game.Engine.Drawing.Version == before ? 0 : 1, "frames", atMost: 0);
    }
}
