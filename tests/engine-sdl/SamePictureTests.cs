using SkiaSharp;
using vrk.engine.host;
using vrk.testing;

namespace vrk.engine.sdl.tests;

// Windows can only be used one after the other.
[Collection("window")]
public sealed class SamePictureTests : IDisposable
{
    private static readonly PixelSize size = new(1280, 720);

    private readonly string folder = Directory.CreateTempSubdirectory("window-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>What is seen in a picture drawn without a window is what players see.</summary>
    [Theory]
    [InlineData("gallery")]
    [InlineData("test/Landing")]
    public void Window_ShowsTheSameAsAGameWithoutOne(string scene)
    {
        var headless = new HeadlessHost(folder, Repository.Content);
        headless.Screen.Size = new Vector2(size.Width, size.Height);
        using var drawn = shoot(headless, scene);
        using var host = new SdlHost(new SdlHostSettings { Title = "Test", DataFolder = folder, ContentFolder = Repository.Content, Size = size });
        using var shown = shoot(host, scene);

        // The graphics card rounds edges in its own way.
        ImageCheck.AreAlike("window-" + scene.Replace('/', '-'), drawn, shown, outliers: 500);
    }

    private static SKImage shoot(IHost host, string scene)
    {
        using var game = new Engine(host);
        game.Drawing.DrawsStillsAtOnce = true;
        game.Scenes.Load(scene);

        for (var i = 0; i < 10; i++)
        {
            game.RunFrame(1 / 30.0);
        }

        return game.Display.TakePicture();
    }
}
