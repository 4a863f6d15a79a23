using System.Globalization;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.client;

/// <summary>Draws a scene into a picture, without a window. Every run gives the same picture.</summary>
internal static class ShotCommand
{
    private const double frameTime = 1 / 30.0;

    /// <summary>The server's time goes by as always, and the game shouldn't be far ahead of it.</summary>
    private const double waitingFrameTime = 0.005;

    /// <summary>Between two pictures of a film.</summary>
    private const int framesOfFilm = 3;

    /// <summary>What has just come may still move.</summary>
    private const int framesToSettle = 20;

    /// <summary>How long words may take to come.</summary>
    private static readonly TimeSpan mostPatience = TimeSpan.FromSeconds(30);

    public static int Run(ReadOnlySpan<string> arguments)
    {
        var options = new OptionReader("frames", "size", "input", "language", "film", "situation", "device");
        options.Read(arguments);

        if (options.Plain.Count == 0)
        {
            Console.WriteLine("A shot needs a scene and a file for the picture. There are these scenes:\n  " + string.Join("\n  ", SceneNames.All));
            return 2;
        }

        if (options.Plain is not [var wanted, var picture])
        {
            throw new UsageException("A shot needs the name of a scene and a file for the picture.");
        }

        var scene = SceneNames.Find(wanted);
        TextLocalization.Locale? language = options.Text("language") is { } name ? SceneTexts.FindLanguage(name) : null;

        var account = options.Text("situation") is { } situation ? new TestAccount(situation, scene) : null;
        var size = options.Size("size") ?? new PixelSize(1920, 1080);
        var steps = InputSteps.Read(options.Text("input") ?? "", size.Height);
        var data = Directory.CreateTempSubdirectory("shot-");

        try
        {
            var host = new HeadlessHost(data.FullName, Folders.Content);
            host.Screen.Size = new Vector2(size.Width, size.Height);

            if (options.Text("device") is { } device)
            {
                host.Options["device"] = DeviceName.Find(device);
            }

            using var player = account is null ? null : new SignedInPlayer(host, account);
            using var game = new Engine(host);
            ConsoleLog.Attach(game, account is null ? scene : null);
            game.Drawing.DrawsStillsAtOnce = true;

            player?.GoTo(scene, game, language);
            var load = player is null ? open(game, scene, language) : null;
            run((int)(options.Number("frames") ?? 30));

            if (load is { Scene: null })
            {
                return 1;
            }

            foreach (var step in steps)
            {
                if (step.Picture is { } onTheWay)
                {
                    PictureFile.Save(game, onTheWay);
                }
                else if (step.Words is { } words)
                {
                    var place = find(words);

                    foreach (var act in step.IsClick
                        ?
                        [
                            devices => devices.MoveMouse(place),
                            devices => devices.MoveMouse(place),
                            static devices => devices.Press(PointerButton.Left),
                            static devices => devices.Release(PointerButton.Left),
                        ]
                        : Array.Empty<Action<HeadlessDevices>>())
                    {
                        act(host.Devices);
                        run(1);
                    }
                }
                else if (step.Give is { } give)
                {
                    give(host.Devices);
                    run(1);
                }
                else
                {
                    player?.Listen(game);
                }
            }

            if (options.Number("film") is { } pictures)
            {
                for (var i = 1; i <= pictures; i++)
                {
                    run(framesOfFilm);
                    PictureFile.Save(game, Path.ChangeExtension(picture, string.Create(CultureInfo.InvariantCulture, $"{i:00}.png")));
                }

                return 0;
            }

            if (steps.Count > 0)
            {
                // Nothing was drawn yet, and some things show only once they are: what lies behind the next screen, for example.
                game.Display.TakePicture().Dispose();
                run(30);
            }

            PictureFile.Save(game, picture);
            return 0;

            // Where the words stand, once they do. What comes last lies over the rest, as a dialog over its screen.
            Vector2 find(string words)
            {
                Text? found = null;
                SpinWait.SpinUntil(
                    () =>
                    {
                        advance(waitingFrameTime);
                        found = shown().Where(text => text.Value.Contains(words, StringComparison.Ordinal))
                            .OrderBy(text => text.Value == words).LastOrDefault();
                        return found.Exists();
                    },
                    mostPatience);

                if (!found.Exists())
                {
                    throw new UsageException($"Nobody can read \"{words}\", but: {string.Join(" | ", shown().Select(static text => text.Value))}");
                }

                run(framesToSettle);
                return ScreenPoints.PointOf(found.Transform, ((RectTransform)found.Transform).Rect.Center);
            }

            IEnumerable<Text> shown()
            {
                var texts = new List<Text>();

                foreach (var root in game.Scenes.AllRoots())
                {
                    root.GetComponentsInChildren(texts, includeInactive: false);
                }

                return texts.Where(static text => text.ActiveAndEnabled && text.Tint.A > 0);
            }

            void run(int frames)
            {
                for (; frames > 0; frames--)
                {
                    advance(frameTime);
                }
            }

            void advance(double time)
            {
                host.RealTime += time;
                game.RunFrame(time);
            }
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    /// <summary>Opens a scene alone.</summary>
    private static SceneLoad open(Engine game, string scene, TextLocalization.Locale? language)
    {
        SceneTexts.Load(language);
        game.Resources.KnownTexts = SceneTexts.Keys;
        return game.Scenes.Load(scene);
    }
}
