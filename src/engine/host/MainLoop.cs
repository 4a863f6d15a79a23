namespace vrk.engine.host;

/// <summary>
/// Runs a game frame by frame at its target rate, and rests in between. A frame that took too long is not made up for by
/// quicker ones.
/// </summary>
public sealed class MainLoop(Engine game)
{
    /// <summary>After a stall, game time goes on by this much at most, so that nothing on the screen jumps to its end.</summary>
    private const float longestStep = 1 / 3f;

    /// <summary>In seconds, while somebody waits for what comes from elsewhere.</summary>
    private const double hastyFrame = 0.003;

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
        var clock = game.Clock;
        var isAtEase = clock is { TargetFrameRate: > 0, FullRateUsers: 0 } && !game.Drawing.LacksPictures;
        return clock.HastyUsers > 0 ? hastyFrame : isAtEase ? 1.0 / clock.TargetFrameRate : game.Display.ShortestPause;
    }
}
