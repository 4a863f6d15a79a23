using System.Diagnostics;

namespace vantrel.testing;

/// <summary>Runs frames quicker than life, but for what only the server can bring about.</summary>
internal sealed class QuickTime(HeadlessGame game)
{
    private long lastFrame = Stopwatch.GetTimestamp();

    /// <param name="elapsed">How much time passes in the game, in seconds.</param>
    /// <param name="awaitsServer">Whether the game waits for it, but not for ever.</param>
    public void RunFrame(double elapsed, bool awaitsServer)
    {
        var real = Stopwatch.GetElapsedTime(lastFrame).TotalSeconds;
        lastFrame = Stopwatch.GetTimestamp();
        game.RunFrame(awaitsServer ? Math.Min(real, 0.002) : elapsed);
    }
}
