/*
 * Runs frames on a headless host and checks when the display presents a picture and what
 * TakePicture() contains, also when one piece throws while it is painted.
 */
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.engine.tests.host;

public sealed class DisplayTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void APictureIsPresented_OnlyWhenSomethingChanged()
    {
        var screen = game.Host.Screen;
        screen.IsWatched = true;
        game.RunFrames(3);
        Assert.Equal(1, screen.Pictures);

        // Two changes before the next frame make one more picture, not two, and the idle frames
        // after it add none.
        game.Engine.Drawing.Background = Color.White;
        screen.Size = new Vector2(64, 32);
        game.RunFrames(3);
        Assert.Equal((2, new Vector2(64, 32)), (screen.Pictures, game.Engine.Drawing.ScreenSize));

        using var picture = game.Engine.Display.TakePicture();
        using var pixels = picture.PeekPixels();
        Assert.Equal((64, 32, "#ffffffff"), (picture.Width, picture.Height, pixels.GetPixelColor(5, 5).ToString()));
    }

    [Fact]
    public void AFailedPiece_IsLeftOut()
    {
        game.ExpectsErrors = true;
        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        // Comes before the good panel in the tree, so what it leaves behind on the canvas could
        // spoil that panel.
        SceneObject.WithRect("bad", canvas.Transform).AddComponent<FailsToPaint>();
        SceneObject.WithRect("good", canvas.Transform).AddComponent<Panel>();
        game.RunFrame();

        using var picture = game.Engine.Display.TakePicture();
        using var pixels = picture.PeekPixels();
        Assert.Equal("#ffffffff", pixels.GetPixelColor(picture.Width / 2, picture.Height / 2).ToString());
        Assert.Contains(game.Log, entry => entry.Contains("no paint"));
    }

    /// <summary>
    /// Throws with a Save still open and an empty clip set. Unless the canvas is restored after the
    /// failure, nothing painted later would show.
    /// </summary>
    private sealed class FailsToPaint : Visual
    {
        protected override void Paint(Painter painter, Vector2 size)
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(default);
            throw new InvalidOperationException("no paint");
        }
    }
}
