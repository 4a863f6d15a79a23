/*
 * Checks that the usable rectangle of a screen is worked out from border shares and the camera's
 * viewport, and that its version changes only with it.
 */
using vrk.core.ui.space;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.ui.space;

public sealed class MonoScreenBordersTests
{
    [Fact]
    public void Borders_FollowTheScreenAndItsCamera()
    {
        using var game = new HeadlessGame();
        game.Host.Screen.Size = new Vector2(805, 400);
        var camera = game.Add<Camera>();
        var borders = camera.Object.AddComponent<MonoScreenBorders>();
        (borders.LeftBorder, borders.TopBorder) = (0.2f, 0);
        game.RunFrame();
        // Right and bottom aren't set and take a tenth: 80.5 of 805 becomes 80, and 400 gives 40.
        // Left is 0.2 * 805 = 161.
        Assert.Equal(new ScreenRect(161, 40, 805 - 161 - 80, 360), borders.Rect);

        var version = borders.Version;
        game.RunFrame();
        Assert.Equal(version, borders.Version);

        camera.Viewport = new Rect(0.5f, 0, 0.5f, 1);
        // The left border remains a share of the whole screen, added to the viewport's start at
        // 402.5.
        Assert.Equal(402.5f + 161, borders.Rect.X);
        Assert.NotEqual(version, borders.Version);
    }
}
