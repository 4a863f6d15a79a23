using SkiaSharp;
using vrk.engine.host;

namespace vantrel.tools.films;

/// <summary>Makes a film of what a scene shows, for the game's player of films.</summary>
internal static class FilmMaker
{
    private const int framesPerSecond = 24;
    private const int quality = 78;

    private static readonly PixelSize size = new(1280, 720);

    /// <param name="content">The content folder.</param>
    /// <param name="scene">The scene's name.</param>
    /// <param name="seconds">How long the film is.</param>
    /// <param name="file">Where it goes.</param>
    public static void Make(string content, string scene, double seconds, string file)
    {
        var data = Directory.CreateTempSubdirectory("film-");

        try
        {
            var host = new HeadlessHost(data.FullName, content);
            host.Screen.Size = new Vector2(size.Width, size.Height);
            using var game = new Engine(host);
            game.Drawing.DrawsStillsAtOnce = true;
            game.Scenes.Load(scene);
            game.RunFrame(0);
            var frames = new List<byte[]>();

            for (var i = 0; i < seconds * framesPerSecond; i++)
            {
                host.RealTime += 1.0 / framesPerSecond;
                game.RunFrame(1.0 / framesPerSecond);
                using var picture = game.Display.TakePicture();
                using var still = picture.Encode(SKEncodedImageFormat.Webp, quality);
                frames.Add(still.ToArray());
            }

            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            File.WriteAllBytes(file, AnimatedPicture.Join(frames, size, 1000 / framesPerSecond));
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
}
