using vantrel.navigation;
using vantrel.server;
using vrk.engine.content;

namespace vantrel.client;

/// <summary>A test account of the local server, which the game signs in by itself.</summary>
internal sealed class TestAccount
{
    /// <summary>Through these every player comes to the others.</summary>
    private static readonly string[] wayIn = [nameof(VtrScenes.BundleLoader), nameof(VtrScenes.Main), nameof(VtrScenes.Login)];

    private readonly string situation;

    /// <param name="situation">The one in which the account is.</param>
    /// <param name="scene">The screen to which the player comes; null for the usual way.</param>
    public TestAccount(string situation, string? scene)
    {
        this.situation = situation;
        NeedsMatch = scene == nameof(VtrScenes.Playmat) && !situation.StartsWith("match-", StringComparison.Ordinal);
        Options = new() { ["autoLoginUser"] = situation, ["autoLoginPassword"] = LocalServer.TestPassword };

        if (scene is not null)
        {
            Options["skipOpening"] = "true";
        }

        // Whoever is in a match comes to the board by themselves.
        if (scene is not (null or nameof(VtrScenes.Playmat)) && !wayIn.Contains(scene))
        {
            Options["firstScreen"] = scene;
        }
    }

    /// <summary>Whether <see cref="Prepare"/> has something to do.</summary>
    public bool NeedsMatch { get; }

    /// <summary>What the game has to know, by the keys of its settings.</summary>
    public Dictionary<string, string> Options { get; }

    /// <summary>Takes a while, and can be called on any thread.</summary>
    /// <exception cref="UsageException">There is no such situation.</exception>
    public void Check()
    {
        var known = LocalServer.Situations.ToArray();

        if (!known.Contains(situation))
        {
            throw new UsageException($"There is no situation \"{situation}\"." + Nearest.Hint(situation, known) + $" There are {string.Join(", ", known)}.");
        }
    }

    /// <summary>Before the player signs in.</summary>
    public void Prepare(LocalServer server)
    {
        if (NeedsMatch)
        {
            server.MakeAccount(situation, LocalServer.TestPassword, situation);
            server.BeginMatch(situation, "7 kindling high-water");
        }
    }
}
