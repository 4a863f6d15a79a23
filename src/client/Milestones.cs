using System.Diagnostics;
using System.Globalization;
using vantrel.collection;
using vantrel.navigation;

namespace vantrel.client;

/// <summary>
/// Says on the standard output how long after the process began the player saw the window, and then the home screen with all its
/// pictures or a collection in which a search finds every card.
/// </summary>
internal sealed class Milestones
{
    private static readonly string[] names = ["window", "home", "search"];

    private readonly Engine game;

    /// <summary>The window and what the player waits for. They need not be reached in this order.</summary>
    private readonly List<string> ahead;

    /// <param name="game">The running game.</param>
    /// <param name="goal">The one that the player waits for.</param>
    public Milestones(Engine game, string goal)
    {
        this.game = game;
        ahead = [.. names.Where(name => name == names[0] || name == goal)];

        if (!names.Contains(goal))
        {
            throw new UsageException($"--until knows {string.Join(", ", names)}, not \"{goal}\".");
        }
    }

    /// <summary>Whether the game came as far as it should.</summary>
    public bool IsDone => ahead.Count == 0;

    /// <summary>Looks after each frame how far the game is.</summary>
    /// <returns>The same as <see cref="IsDone"/>.</returns>
    public bool Look()
    {
        ahead.RemoveAll(name =>
        {
            if (!isReached(name))
            {
                return false;
            }

            using var process = Process.GetCurrentProcess();
            var elapsed = TimeProvider.System.GetUtcNow() - process.StartTime.ToUniversalTime();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {elapsed.TotalSeconds:0.00} s"));
            return true;
        });

        return IsDone;
    }

    private bool isReached(string name) => name switch
    {
        "home" => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && game.Drawing.IsComplete && !game.Drawing.HasChanged,
        "search" => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Collection && Finder.FindOrThrow<CardIndex>().IsReady,
        _ => true,
    };
}
