/*
 * Turns the arguments of a shot into one saved picture or a numbered series. Run reads the options
 * first, then makes a temporary data folder, a host and a stage, opens the scene, does the input
 * steps in order and hands over to film or take. It returns 0 when that is done, 1 if the scene
 * could not be opened and 2 if only the list of scenes was printed. Wrong usage is thrown as a
 * UsageException.
 */
using System.Globalization;

namespace vantrel.client;

/// <summary>Draws a scene into a picture, without a window. Every run gives the same picture.</summary>
internal static class ShotCommand
{
    /// <summary>Between two pictures of a film.</summary>
    private const int framesOfFilm = 3;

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
        // Made only once the options above have been read, so that an exception from them leaves
        // no folder behind.
        var data = Directory.CreateTempSubdirectory("shot-");

        try
        {
            var host = new HeadlessHost(data.FullName, Folders.Content);
            host.Screen.Size = new Vector2(size.Width, size.Height);

            if (options.Text("device") is { } device)
            {
                host.Options["device"] = DeviceName.Find(device);
            }

            // Declared inside the try, so the stage is disposed before the finally block deletes
            // the folder that its host was given.
            using var stage = new Stage(host, account);

            if (!stage.Open(scene, language, (int)(options.Number("frames") ?? 30)))
            {
                return 1;
            }

            steps.ForEach(stage.Do);

            if (options.Number("film") is { } pictures)
            {
                film(stage, picture, pictures);
            }
            else
            {
                take(stage, picture, isLedOn: steps.Count > 0);
            }

            return 0;
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    private static void film(Stage stage, string picture, double pictures)
    {
        // A count of 2.5 gives two pictures, and one below 1 gives none.
        for (var i = 1; i <= pictures; i++)
        {
            stage.Run(framesOfFilm);
            // "a.png" becomes "a.01.png", "a.02.png" and so on; the hundredth is "a.100.png".
            stage.Save(Path.ChangeExtension(picture, string.Create(CultureInfo.InvariantCulture, $"{i:00}.png")));
        }
    }

    private static void take(Stage stage, string picture, bool isLedOn)
    {
        // Without input steps the frames that Open has run are enough, and the picture is saved as
        // it stands.
        if (isLedOn)
        {
            // Nothing was drawn yet, and some things show only once they are: what lies behind the next screen, for example.
            stage.Draw();
            stage.Run(30);
        }

        stage.Save(picture);
    }
}
