using SkiaSharp;
using vrk.engine.drawing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What a player feels who has a large window, two processors that paint it together, and no graphics card.</summary>
internal static class LargeWindow
{
    private const int processors = 2;
    private const int frames = 200;

    /// <param name="game">Comes back as it was.</param>
    /// <param name="run">Runs the frame of that number. Some run first that don't count and have negative ones.</param>
    /// <returns>How long each frame takes that is painted, in milliseconds, the quickest first.</returns>
    public static double[] Measure(HeadlessGame game, Action<int> run)
    {
        // Painted here in place of by the screen, which can't be timed by itself.
        var screen = game.Host.Screen;
        var before = (screen.Size, screen.IsWatched);
        (screen.Size, screen.IsWatched) = (new Vector2(1920, 1080), false);
        using var surface = new StripSurface(new SKImageInfo(1920, 1080, SKImageInfo.PlatformColorType, SKAlphaType.Premul), processors);
        var times = new double[frames];

        for (var i = -frames / 4; i < frames; i++)
        {
            var start = Timing.Worked;
            run(i);
            game.Engine.Drawing.Paint(surface.Begin());
            var alone = Timing.Worked - start;
            start = Timing.WorkedByAll;
            surface.End();
            times[Math.Max(i, 0)] = alone + ((Timing.WorkedByAll - start) / processors);
        }

        (screen.Size, screen.IsWatched) = before;
        Array.Sort(times);
        return times;
    }
}
