/*
 * Measures two things in separate headless games. Starting 10,000 commands and running them to
 * their end is compared with tasks that wait in a plain iterator, and a thousand views whose data
 * stays the same must get through a frame without allocating. The constant for frames ties the
 * first part together: commands, iterators and the loop that runs the engine all use it.
 */
using System.Collections;
using vrk.core.data;
using vrk.core.testing;
using vrk.core.ui.selection;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What commands cost against the iterators that they are written as, and views while nothing changes.</summary>
public sealed class CommandsSuite : ISuite
{
    private const int commands = 10_000;
    private const int frames = 10;

    public void Measure(Figures figures)
    {
        measureCommands(figures);
        measureViews(figures);
    }

    private static void measureCommands(Figures figures)
    {
        using var game = new HeadlessGame();
        var executor = game.AddService<CommandExecutor>();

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
                // Clears out finished commands as part of the timed work, so that they don't pile
                // up from run to run.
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

    /// <summary>A frame in which no data changes: half of the views are bound to a provider, half have their model from code.</summary>
    private static void measureViews(Figures figures)
    {
        using var game = new HeadlessGame();
        var list = new VersionedList<int> { 1 };
        var provider = game.Add<SubscriptionProvider>();
        provider.Data = new DataComposition(new SelectedData());

        // Makes 500 of each kind. The selection views are children of the provider and get their
        // data from it, the list views share one list that nobody changes.
        for (var i = 0; i < 500; i++)
        {
            game.Add<SelectionView>(parent: provider.Transform);
            game.Add<ListView>().Model = list;
        }

        figures.Allocation("idle-view-allocation", 0, () => game.Engine.RunFrame(HeadlessGame.FrameTime));
    }

    /// <summary>
    /// Has to run as many frames as the commands and iterators wait, or work would be left over for
    /// the next run.
    /// </summary>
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

    /// <summary>
    /// Both views do nothing on an update, so that only the cost of checking for changes remains.
    /// </summary>
    private sealed class SelectionView : VersionedSubscriber<SelectedData>
    {
        protected override void dirtyUpdate()
        {
        }
    }

    private sealed class ListView : VersionedView<VersionedList<int>>
    {
        protected override void dirtyUpdate()
        {
        }
    }
}
