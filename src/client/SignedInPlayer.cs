using vantrel.bundles;
using vantrel.navigation;
using vantrel.preferences;

namespace vantrel.client;

/// <summary>The player of a test account in a game without a window, with a server of their own.</summary>
internal sealed class SignedInPlayer(HeadlessHost host, TestAccount account) : IDisposable
{
    private static readonly TimeSpan mostPatience = TimeSpan.FromSeconds(150);

    /// <summary>What the server answers is there by then.</summary>
    private static readonly TimeSpan talk = TimeSpan.FromSeconds(1);

    private readonly GameServer server = new(gateway: null, host.DataFolder, services: null, account, isForDevelopers: true);

    /// <summary>
    /// Starts the game and takes the way of every player. Returns once the screen shows all that it gets from the server.
    /// </summary>
    /// <exception cref="UsageException">The player does not come there.</exception>
    public void GoTo(string scene, Engine game, TextLocalization.Locale? language)
    {
        game.Resources.Sources = [new ShippedContent(Folders.Content, Folders.Host)];
        var connection = connect();
        waitFor(game, () => connection.IsCompleted, elapsed: 0);

        foreach (var (key, value) in connection.FinishedResult().Concat(account.Options))
        {
            host.Options[key] = value;
        }

        if (language is { } chosen)
        {
            Prefs.Instance.SavedLocale.Set(chosen);
        }

        game.Scenes.Load(nameof(VtrScenes.BundleLoader));

        // Some screens end with an animation. Time passes slowly, so that as little as possible of the last one is over by then.
        if (!waitFor(game, () => game.Scenes.All.ToArray().Any(loaded => loaded.Name == scene || nameOf(loaded) == scene), elapsed: 0.001))
        {
            throw new UsageException($"A player in this situation does not come to {scene}, but to {game.Scenes.Current.Name}.");
        }

        Listen(game);
    }

    /// <summary>Lets the server answer, while no time passes in the game.</summary>
    public void Listen(Engine game) => waitFor(game, static () => false, elapsed: 0, talk);

    public void Dispose() => server.Dispose();

    private async Task<IReadOnlyDictionary<string, string>> connect()
    {
        var found = await server.Introduce();
        await server.Completion;
        return found;
    }

    /// <summary>That of the screen, which may have another scene on this device.</summary>
    private static string nameOf(Scene loaded) => EnumUtil.GetName(VtrScenesUtil.GetVtrSceneBySceneName(loaded.Name));

    private bool waitFor(Engine game, Func<bool> condition, double elapsed, TimeSpan? patience = null) => SpinWait.SpinUntil(
        () =>
        {
            host.RealTime += elapsed;
            game.RunFrame(elapsed);
            return condition();
        },
        patience ?? mostPatience);
}
