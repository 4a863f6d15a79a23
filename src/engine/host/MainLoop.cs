namespace vrk.engine.host;

/// <summary>
/// Runs a game frame by frame at its target rate, and rests in between. A frame that took too long is not made up for by
/// quicker ones.
/// </summary>
public sealed class MainLoop(Engine game)
{
    /// <summary>After a stall, game time goes on by this much at most, so that nothing on the screen jumps to its end.</summary>
    private const float longestStep = 1 / 3f;

    /// <summary>How long a quit may take that nobody is there to answer questions about.</summary>
    private const double longestGoodbye = 10;

    /// <summary>Returns when the game has agreed to end, with its exit code.</summary>
    /// <param name="seconds">After this time the loop requests the end itself, and takes no refusal for long.</param>
    /// <param name="isDone">Asked after each frame: true requests the end sooner.</param>
    public int Run(double seconds = double.PositiveInfinity, Func<bool>? isDone = null)
    {
        var host = game.Host;
        var (last, next) = (host.RealTime, host.RealTime);
        var end = last + seconds;
        var isOver = false;
        game.Clock.LongestDelta = longestStep;

        while (!game.Quit.IsAgreed && host.RealTime < end + longestGoodbye)
        {
            if (!isOver && host.RealTime >= end)
            {
                isOver = true;
                game.Quit.Request();
            }

            var now = host.RealTime;
            game.RunFrame(now - last);
            last = now;

            if (!isOver && isDone?.Invoke() == true)
            {
                end = host.RealTime;
            }

            next = Math.Max(next + frameTime(), host.RealTime);
            host.RestUntil(next);
        }

        return game.Quit.ExitCode;
    }

    private double frameTime()
    {
        // Slightly ahead of the screen, so that the screen itself sets the pace whenever something is drawn.
        var clock = game.Clock;
        var rate = clock is { TargetFrameRate: > 0, FullRateUsers: 0 } ? clock.TargetFrameRate : game.Host.Screen.RefreshRate * 1.02;
        return 1 / rate;
    }
}
