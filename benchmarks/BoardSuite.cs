using System.Diagnostics;

namespace vantrel.benchmarks;

/// <summary>How long a frame of a full match board takes where there is no graphics card, with all that belongs to a frame.</summary>
public sealed class BoardSuite : ISuite
{
    private const int frames = 200;

    public void Measure(Figures figures)
    {
        figures.Add("board-frame", median(lies: false), "ms", atMost: 10);
        figures.Add("board-lying-frame", median(lies: true), "ms", atMost: 16);
    }

    private static double median(bool lies)
    {
        using var board = new Board(new Vector2(1280, 720), lies);
        board.Prepare();
        var times = new double[frames];

        for (var i = -frames / 4; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            board.RunFrame();
            times[Math.Max(i, 0)] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        return times[frames / 2];
    }
}
