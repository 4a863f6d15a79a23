using System.Collections;
using vrk.core;
using vrk.core.commands;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What commands cost against the iterators that they are written as.</summary>
public sealed class CommandsSuite : ISuite
{
    private const int commands = 10_000;
    private const int frames = 10;

    public void Measure(Figures figures)
    {
        using var game = new HeadlessGame();
        var executor = game.Add<CommandExecutor>();
        executor.Object.Tag = Finder.TAG;

        figures.Ratio(
            "waiting-commands",
            4,
            () =>
            {
                for (var i = 0; i < commands; i++)
                {
                    executor.Execute(new WaitForFramesAndSeconds(frames, 0));
                }

                run(game);
                CommandRegistry.PurgeDeadCommands();
            },
            () =>
            {
                for (var i = 0; i < commands; i++)
                {
                    executor.StartTask(wait());
                }

                run(game);
            });
    }

    private static void run(HeadlessGame game)
    {
        for (var i = 0; i < frames; i++)
        {
            game.Engine.RunFrame(HeadlessGame.FrameTime);
        }
    }

    private static IEnumerator wait()
    {
        for (var i = 0; i < frames; i++)
        {
            yield return null;
        }
    }
}
