/*
 * Runs the test/AvatarImages scene without a window, clicks its save button, and checks that the
 * images folder is then filled with files of a plausible size.
 */
using vrk.core.application;
using vrk.engine.ui;

namespace vantrel.tests.profile;

public sealed class AvatarImagesTests
{
    /// <summary>As web pages show them: whole, and nothing behind them.</summary>
    [Fact]
    public void Portraits_AreWrittenIntoFiles()
    {
        using var game = new SignedInGame(scene: "test/AvatarImages");
        game.Engine.Drawing.DrawsStillsAtOnce = true;
        game.Input.Click(game.Find<Button>("save"));
        var folder = Path.Combine(VRKApplication.persistentDataPath, "images");
        game.WaitForThreads(
            () =>
            {
                // Each round of the wait takes a picture and drops it; the wait ends once the
                // folder's path can be read on the screen.
                game.Engine.Display.TakePicture().Dispose();
                return game.Texts().Contains(folder);
            },
            HeadlessGame.FrameTime,
            "the last file");

        var files = Directory.GetFiles(folder);
        // Assert.All passes on an empty array, so a run that wrote nothing would go unnoticed
        // without this.
        Assert.NotEmpty(files);
        Assert.All(files, static file => Assert.InRange(new FileInfo(file).Length, 20_000, 2_000_000));
    }
}
