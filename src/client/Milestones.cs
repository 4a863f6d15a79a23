using System.Diagnostics;
using System.Globalization;
using vantrel.collection;
using vrk.core.util;

namespace vantrel.client;

/// <summary>
/// Says on the standard output how long after the process began the player saw the window, and then the cards with all their
/// pictures.
/// </summary>
internal sealed class Milestones
{
    private static readonly string[] names = ["window", "cards"];

    private readonly Engine game;
    private readonly int goal;
    private int reached;

    /// <param name="game">The running game.</param>
    /// <param name="goal">The one that the player waits for.</param>
    public Milestones(Engine game, string goal)
    {
        this.game = game;
        this.goal = Array.IndexOf(names, goal);

        if (this.goal < 0)
        {
            throw new UsageException($"--until knows {string.Join(" and ", names)}, not \"{goal}\".");
        }
    }

    /// <summary>Whether the game came as far as it should.</summary>
    public bool IsDone => reached > goal;

    /// <summary>Looks after each frame how far the game is.</summary>
    /// <returns>The same as <see cref="IsDone"/>.</returns>
    public bool Look()
    {
        if (reached <= goal && (reached == 0 || areCardsShown()))
        {
            using var process = Process.GetCurrentProcess();
            var elapsed = TimeProvider.System.GetUtcNow() - process.StartTime.ToUniversalTime();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{names[reached]} {elapsed.TotalSeconds:0.00} s"));
            reached++;
        }

        return IsDone;
    }

    private bool areCardsShown()
    {
        var browser = GameObjectUtil.Find<CardBrowser>();
        return browser.Exists() && browser.Count > 0 && game.Drawing.IsComplete && !game.Drawing.HasChanged;
    }
}
