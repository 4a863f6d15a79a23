using vantrel.testing;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>Measures how much something on a screen holds it up, with all that is drawn for it.</summary>
internal sealed class WorstFrame : IDisposable
{
    /// <summary>By then whatever was there before has left, and the new is there.</summary>
    public const int Frames = 60;

    private const int rounds = 21;

    private readonly PaintedScreen painted = new();

    public void Dispose() => painted.Dispose();

    /// <summary>How long the worst frame takes after something, in milliseconds.</summary>
    public double After(HeadlessGame game, Action happening)
    {
        game.Host.Screen.Size = new Vector2(1280, 720);
        game.RunFrames(Frames);
        var times = new List<double>();

        for (var round = 0; round < rounds; round++)
        {
            var worst = 0.0;
            happening();

            for (var frame = 0; frame < Frames; frame++)
            {
                worst = Math.Max(worst, painted.RunFrame(game));
            }

            times.Add(worst);
        }

        return times.Order().ElementAt(rounds / 2);
    }
}
