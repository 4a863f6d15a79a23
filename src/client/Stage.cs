using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.client;

/// <summary>A game without a window, in which written input is done.</summary>
internal sealed class Stage : IDisposable
{
    private const double frameTime = 1 / 30.0;

    /// <summary>The server's time goes by as always, and the game shouldn't be far ahead of it.</summary>
    private const double waitingFrameTime = 0.005;

    /// <summary>What has just come may still move.</summary>
    private const int framesToSettle = 20;

    /// <summary>How long words may take to come.</summary>
    private static readonly TimeSpan mostPatience = TimeSpan.FromSeconds(30);

    private readonly HeadlessHost host;
    private readonly SignedInPlayer? player;
    private readonly Engine game;

    /// <param name="host">The game's.</param>
    /// <param name="account">Who signs in; null if scenes open alone.</param>
    public Stage(HeadlessHost host, TestAccount? account)
    {
        this.host = host;
        player = account is null ? null : new SignedInPlayer(host, account);
        game = new Engine(host);
        game.Drawing.DrawsStillsAtOnce = true;
    }

    /// <returns>Whether the scene could be opened.</returns>
    public bool Open(string scene, TextLocalization.Locale? language, int frames)
    {
        ConsoleLog.Attach(game, player is null ? scene : null);
        player?.GoTo(scene, game, language);
        var load = player is null ? openAlone(scene, language) : null;
        Run(frames);
        return load is not { Scene: null };
    }

    public void Run(int frames)
    {
        for (; frames > 0; frames--)
        {
            advance(frameTime);
        }
    }

    public void Do(InputStep step)
    {
        if (step.Picture is { } picture)
        {
            Save(picture);
        }
        else if (step.Words is { } words)
        {
            var place = find(words);

            if (step.IsClick)
            {
                click(place);
            }
        }
        else if (step.Give is { } give)
        {
            act(give);
        }
        else
        {
            player?.Listen(game);
        }
    }

    public void Draw() => game.Display.TakePicture().Dispose();

    /// <inheritdoc cref="PictureFile.Save"/>
    public void Save(string picture) => PictureFile.Save(game, picture);

    public void Dispose()
    {
        game.Dispose();
        player?.Dispose();
    }

    private SceneLoad openAlone(string scene, TextLocalization.Locale? language)
    {
        SceneTexts.Load(language);
        game.Resources.KnownTexts = SceneTexts.Keys;
        return game.Scenes.Load(scene);
    }

    private void click(Vector2 place)
    {
        act(devices => devices.MoveMouse(place));
        act(devices => devices.MoveMouse(place));
        act(static devices => devices.Press(PointerButton.Left));
        act(static devices => devices.Release(PointerButton.Left));
    }

    private void act(Action<HeadlessDevices> give)
    {
        give(host.Devices);
        Run(1);
    }

    /// <summary>Where the words stand, once they do. What comes last lies over the rest, as a dialog over its screen.</summary>
    private Vector2 find(string words)
    {
        Text? found = null;
        SpinWait.SpinUntil(
            () =>
            {
                advance(waitingFrameTime);
                found = shown().Where(text => text.Value.Contains(words, StringComparison.Ordinal)).OrderBy(text => text.Value == words).LastOrDefault();
                return found.Exists();
            },
            mostPatience);

        if (!found.Exists())
        {
            throw new UsageException($"Nobody can read \"{words}\", but: {string.Join(" | ", shown().Select(static text => text.Value))}");
        }

        Run(framesToSettle);
        return ScreenPoints.PointOf(found.Transform, ((RectTransform)found.Transform).Rect.Center);
    }

    private IEnumerable<Text> shown()
    {
        var texts = new List<Text>();

        foreach (var root in game.Scenes.AllRoots())
        {
            root.GetComponentsInChildren(texts, includeInactive: false);
        }

        return texts.Where(static text => text.ActiveAndEnabled && text.Tint.A > 0);
    }

    private void advance(double time)
    {
        host.RealTime += time;
        game.RunFrame(time);
    }
}
