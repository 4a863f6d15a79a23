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

    /// <summary>How long the worst frame takes after something, in milliseconds. It has to change the screen nearly every time.</summary>
    public double After(HeadlessGame game, Action happening)
    {
        game.Host.Screen.Size = new Vector2(1280, 720);
        game.RunFrames(Frames);
        Timing.Settle(() => worstAfter(game, happening));
        var (times, drawn) = (new List<double>(), 0);

        for (var round = 0; round < rounds; round++)
        {
            var before = painted.Pictures;
            times.Add(worstAfter(game, happening));
            drawn += painted.Pictures > before ? 1 : 0;
        }

        if (drawn <= rounds / 2)
        {
            throw new InvalidOperationException($"Only {drawn} of {rounds} times something was drawn, so that there is nothing to measure.");
        }

        return times.Order().ElementAt(rounds / 2);
    }

    private double worstAfter(HeadlessGame game, Action happening)
    {
        var worst = 0d;
        happening();

        for (var frame = 0; frame < Frames; frame++)
        {
            worst = Math.Max(worst, painted.RunFrame(game));
        }

        return worst;
    }
}
