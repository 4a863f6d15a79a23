using System.Diagnostics;
using vantrel.testing;
using vantrel.ui.values;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>Measures screens on which nothing happens.</summary>
internal static class Rest
{
    /// <summary>What the main thread allocates in each frame, once all is there that was on its way.</summary>
    public static void Measure(Figures figures, string name, SignedInGame game)
    {
        // It writes a new text each minute.
        game.Find<UIClock>().Enabled = false;

        // A minute of the game is over within a second here, and the last pictures may still be on their way.
        var start = Stopwatch.GetTimestamp();
        game.WaitForThreads(() => Stopwatch.GetElapsedTime(start).TotalSeconds > 0.5);
        figures.Allocation(name, 0, () => game.Engine.RunFrame(HeadlessGame.FrameTime));
    }
}
