using vrk.engine.sdl;

namespace vantrel.client;

/// <summary>Opens the game's window and runs until the player or the time ends it.</summary>
internal static class PlayCommand
{
    private const string firstScene = "Main";

    public static int Run(ReadOnlySpan<string> arguments)
    {
        var options = new OptionReader("gateway", "scene", "for", "picture", "data", "size", "language", "until", "t|token");
        options.Read(arguments);

        if (options.Plain is [var extra, ..])
        {
            throw new UsageException($"\"{extra}\" belongs to no option.");
        }

        var seconds = options.Number("for") ?? double.PositiveInfinity;
        var data = Path.GetFullPath(options.Text("data") ?? Folders.Data);
        using var server = new GameServer(options.Text("gateway"), data);
        var settings = new SdlHostSettings
        {
            Title = "Vantrel",
            DataFolder = data,
            ContentFolder = Folders.Content,
            Size = options.Size("size") ?? new PixelSize(1280, 720),
            Options = forGame(options, server),
        };
        Directory.CreateDirectory(settings.DataFolder);

        using var host = new SdlHost(settings);
        using var game = new Engine(host);
        ConsoleLog.Attach(game);
        ForgottenTasks.Attach(game);
        server.Introduce();

        if (options.Text("scene") is { } scene)
        {
            SceneTexts.Load(options.Text("language"));
            game.Scenes.Load(scene);
        }
        else
        {
            game.Scenes.Load(firstScene);
        }

        var exitCode = new MainLoop(game).Run(seconds, options.Text("until") is { } goal ? new Milestones(game, goal).Look : null);

        if (options.Text("picture") is { } picture)
        {
            PictureFile.Save(game, picture);
        }

        return exitCode;
    }

    private static Dictionary<string, string> forGame(OptionReader options, GameServer server)
    {
        var given = new Dictionary<string, string>(server.Configuration);

        if (options.Text("token") is { } token)
        {
            given.Add("token", token);
        }

        return given;
    }
}
