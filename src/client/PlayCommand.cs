/*
 * Reads the options, prepares a server and a host window, and plays until there is an exit code.
 * Run makes the server and the host once, while its local function play makes a new Engine for
 * each attempt, so that a TroubleException can be told to the player and the game begun again.
 * Within an attempt, begin works beside the main loop: it loads the first scene, waits for the
 * server's options and then lets the scene go on. Its failures stay in its task until tellFailure
 * throws them on, into the catch around play.
 */
using System.Runtime.ExceptionServices;
using vantrel.bundles;
using vantrel.preferences;
using vantrel.server;
using vrk.core.application;
using vrk.core.video;
using vrk.engine.content;
using vrk.engine.drawing;
using vrk.engine.sdl;
using vrk.engine.storage;

namespace vantrel.client;

/// <summary>Opens the game's window and runs until the player or the time ends it.</summary>
internal static class PlayCommand
{
    /// <summary>
    /// Where the game begins unless a scene is opened alone.
    /// </summary>
    private const string firstScene = "BundleLoader";

    /// <summary>Those that every player sees first, and what they have in common with all others.</summary>
    private static readonly string[] firstFiles = ["scenes/BundleLoader", "scenes/Main", "scenes/Login", "scenes/Landing", "scenes/Collection"];

    /// <summary>
    /// Returns the exit code of the process. Wrong options leave it as a UsageException.
    /// </summary>
    public static int Run(ReadOnlySpan<string> arguments)
    {
        Resources.LearnClasses(Folders.Content, firstFiles);
        Text.LoadFonts();
        // This one has no value, but OptionReader expects one for each option. It is taken out
        // first, or it would swallow the argument after it.
        var isToForget = arguments.Contains("--forget");
        arguments = arguments.ToArray().Where(static argument => argument != "--forget").ToArray();
        var options = new OptionReader(
            "gateway", "services", "scene", "for", "picture", "data", "size", "language", "until", "sound", "device", "situation", "t|token", "token-file",
            "partner-user", "partner-token");
        options.Read(arguments);

        if (options.Plain is [var extra, ..])
        {
            throw new UsageException($"\"{extra}\" belongs to no option.");
        }

        // Two variables on purpose: screen is what was asked for, scene is what gets loaded
        // directly. With "--situation" the account is given the screen, and scene stays null.
        var screen = options.Text("scene") is { } wanted ? SceneNames.Find(wanted) : null;
        var account = options.Text("situation") is { } situation ? new TestAccount(situation, screen) : null;
        var forGame = account?.Options ?? [];

        // With an account the player comes to the screen by the way of every player.
        var scene = account is null ? screen : null;
        TextLocalization.Locale? language = options.Text("language") is { } name ? SceneTexts.FindLanguage(name) : null;
        // Without "--for" the time never runs out.
        var seconds = options.Number("for") ?? double.PositiveInfinity;
        var data = Path.GetFullPath(options.Text("data") ?? Folders.Data);

        // Has to come before the GameServer is made, whose constructor may already start a server
        // that keeps its files in this folder.
        if (isToForget)
        {
            return forget(data);
        }

        var token = findToken(options);
        var gateway = GatewayAddress.Read(options.Text("gateway"));
        // Stays the same over all attempts. Introduce can be called again, and starts the
        // program's own server anew if it had failed.
        using var server = new GameServer(gateway, data, options.Text("services"), account, isForDevelopers: screen is not null || account is not null);

        if (options.Text("device") is { } device)
        {
            forGame.Add("device", DeviceName.Find(device));
        }

        foreach (var option in (ReadOnlySpan<string>)["partner-user", "partner-token"])
        {
            if (options.Text(option) is { } given)
            {
                forGame.Add(option, given);
            }
        }

        var size = options.Size("size");
        // A size on the command line wins over the one that was saved: Last is only filled when
        // there is no "--size".
        var settings = new SdlHostSettings
        {
            Title = "Vantrel",
            ID = "vantrel",
            Icon = Path.Combine(Folders.Content, "icon.png"),
            DataFolder = data,
            ContentFolder = Folders.Content,
            Size = size ?? new PixelSize(1280, 720),
            Last = size is null && ScreenPrefsDefinition.Find(Preferences.In(data)) is { } last
                ? (new PixelSize(last.Resolution.Width, last.Resolution.Height), last.IsWindowed ? WindowMode.Windowed : WindowMode.FullScreen)
                : null,
            MinimumSize = new PixelSize(800, 600),
            PausesWhenMinimized = forGame.GetValueOrDefault("device") is "Phone" or "Tablet",
            IsOnCarrierNetwork = forGame.GetValueOrDefault("device") is "Phone",
            Options = forGame,
        };

        using var host = new SdlHost(settings);

        // Ends by a return or by another exception. After a TroubleException, Tell decides whether
        // there is another attempt; if not, the exit code is 1.
        while (true)
        {
            try
            {
                return play();
            }
            catch (TroubleException trouble)
            {
                if (!trouble.Tell(host, language, seconds, options.Text("picture")))
                {
                    return 1;
                }
            }
        }

        int play()
        {
            using var game = new Engine(host);
            using var heard = options.Text("sound") is { } sound ? new SoundFile(host, sound) : null;
            ConsoleLog.Attach(game, scene);
            using var forgotten = new ForgottenTasks(game);
            // Not awaited, since the main loop has to draw frames meanwhile. The task is kept
            // because tellFailure looks into it.
            var beginning = begin(game, server, scene, language, token, forGame);
            var milestones = options.Text("until") is { } goal ? new Milestones(game, goal) : null;
            using var saved = screen is null ? null : new SavedContent(game, Folders.Content, isAlone: account is null);
            var exitCode = new MainLoop(game).Run(seconds, look);

            bool look()
            {
                // Not later: nobody shall have to answer questions of a game that can't begin.
                tellFailure();
                saved?.Look();
                return milestones?.Look() == true;
            }

            void tellFailure()
            {
                // Null while the task still runs or went well. The task wraps its failure in an
                // AggregateException, which the catch for TroubleException would not match, so the
                // inner one is thrown, with its stack trace kept.
                if (beginning.Exception?.InnerException is { } failure)
                {
                    ExceptionDispatchInfo.Throw(failure);
                }
            }

            // The task can also fail after the last look. Without this, the exit code of the quit
            // that begin requests would hide the reason.
            tellFailure();

            if (options.Text("picture") is { } picture)
            {
                PictureFile.Save(game, picture);
            }

            // Only a success is turned into a 1. Another exit code is passed on as it is.
            if (exitCode == 0 && milestones is { IsDone: false })
            {
                Console.Error.WriteLine($"The game ended before --until {options.Text("until")} was reached.");
                return 1;
            }

            return exitCode;
        }
    }

    /// <summary>What stands on the command line can be read by every user of the machine, the other ways only by this one.</summary>
    private static string? findToken(OptionReader options)
    {
        const string variable = "VANTREL_TOKEN";

        // The file goes first, then "--token", then the environment variable. Null means that
        // there is no token, and begin sets none.
        if (options.Text("token-file") is not { } file)
        {
            return options.Text("token") ?? Environment.GetEnvironmentVariable(variable);
        }

        try
        {
            // Editors like to end a file with a line break, which is no part of the token.
            return File.ReadAllText(file).Trim();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new UsageException($"--token-file needs a file that can be read, not {file}.");
        }
    }

    /// <summary>
    /// Returns 0 when nothing is stored or all was deleted, and 1 when the game is open or the
    /// player declines. The question comes last, so nobody is asked in vain.
    /// </summary>
    private static int forget(string data)
    {
        if (!CleanupInstall.IsPossible(data))
        {
            Console.WriteLine($"The game has stored nothing in {data}.");
            return 0;
        }

        if (CleanupInstall.IsInUse(data))
        {
            Console.Error.WriteLine("The game is open. Close it first: whoever plays would lose all that they do from now on.");
            return 1;
        }

        Console.Write($"This deletes {data} with all settings, downloads and local accounts. Go on? (yes/no) ");

        // Anything else is a no, also the null that comes when the input has ended.
        if (Console.ReadLine() is not ("yes" or "y"))
        {
            return 1;
        }

        CleanupInstall.Run(data);
        Console.WriteLine("The game has forgotten everything.");
        return 0;
    }

    /// <summary>Loads the first scene, and begins with it once the server is there: nothing may ask for the game's options before.</summary>
    private static async Task begin(
        Engine game, GameServer server, string? scene, TextLocalization.Locale? language, string? token, Dictionary<string, string> forGame)
    {
        // The finally block takes this back, so the count is also right after a failure.
        game.Clock.HastyUsers++;

        try
        {
            if (scene is null)
            {
                game.Resources.Sources = [new ShippedContent(Folders.Content, Folders.Host)];
            }
            else
            {
                game.Resources.KnownTexts = SceneTexts.Keys;
            }

            // Started before the server is awaited, so that both go on at the same time. Held, it
            // doesn't begin until Confirm, and by then the options and the language have to be
            // set.
            var load = game.Scenes.Load(scene ?? firstScene, held: true);

            // Written into the same dictionary that the host's settings were given as their
            // Options.
            foreach (var (key, value) in await server.Introduce())
            {
                // A game that had to begin anew knows them already.
                forGame[key] = value;
            }

            if (token is not null)
            {
                forGame["token"] = token;
            }

            // A scene opened alone gets its texts loaded here. Otherwise the language is set as a
            // preference, and the game goes its usual way.
            if (scene is not null)
            {
                SceneTexts.Load(language);
            }
            else if (language is { } chosen)
            {
                Prefs.Instance.SavedLocale.Set(chosen);
            }

            load.Confirm();

            while (!load.IsDone)
            {
                await Task.Yield();
            }

            // Without a scene there is nothing to play, and the process ends with 1.
            if (load.Scene is null)
            {
                game.Quit.Request(exitCode: 1);
            }

            // Comes last because the player needn't wait for it. It is awaited all the same, so
            // that a failure in completing the server also ends up in this task.
            await server.Completion;
        }
        catch
        {
            // Ends the main loop, while the exception stays in the task for tellFailure.
            game.Quit.Request();
            throw;
        }
        finally
        {
            game.Clock.HastyUsers--;
        }
    }
}
