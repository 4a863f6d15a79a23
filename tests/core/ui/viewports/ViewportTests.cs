/*
 * Checks the sizes and positions behind windows that show a camera's picture: how many pixels the
 * picture gets, where scrolled contents lie, and how the manager spaces its cameras and switches
 * them on and off. The first two are plain arithmetic, and the last needs a running game.
 */
using vrk.core.ui.viewports;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui.viewports;

public sealed class ViewportTests
{
    /// <summary>
    /// Sides are kept between 16 and 2048 pixels, and the ratio is kept when the longer one is cut:
    /// 3000 by 1000 becomes 2048 by 682, with the fraction dropped.
    /// </summary>
    [Theory]
    [InlineData(4, 3, 100, 400, 300)]
    [InlineData(30, 10, 100, 2048, 682)]
    [InlineData(20, 10, 125, 2048, 1024)]
    [InlineData(0.05f, 0.05f, 100, 16, 16)]
    public void Picture_IsAsLargeAsTheWindowNeeds(float width, float height, float pixelsPerMeter, int wide, int high) =>
        Assert.Equal((wide, high), VersionedViewportModel.PixelsOf(new Vector2(width, height), pixelsPerMeter));

    /// <summary>The window is 10 wide and 4 high.</summary>
    [Theory]
    [InlineData(20, 8, 0, 0, Alignment.Center, 5, -2)]
    [InlineData(20, 8, 1, 1, Alignment.Center, -5, 2)]
    [InlineData(20, 8, 2, 0.5f, Alignment.Center, -5, 0)]
    [InlineData(6, 8, 0, 0, Alignment.Right, 2, -2)]
    [InlineData(6, 2, 1, 1, Alignment.Top | Alignment.Left, -2, 1)]
    public void Contents_LieWhereTheWindowShowsTheirPart(float width, float height, float x, float y, Alignment anchor, float left, float up)
    {
        var model = new ScrollViewportModel
        {
            ViewportSize = new Vector2(10, 4),
            ContentsBounds = Bounds.FromSize(new Vector3(1, 0, 0), new Vector3(width, height, 0)),
            ContentsAnchor = anchor,
            ContentsZ = 5,
            Scroll = new Vector2(x, y),
        };

        // Scroll 0, 0 shows the upper left: contents 20 wide lie at 5, so that their left edge
        // meets the window's at -5. Scroll is limited to 1, and contents smaller than the window
        // follow the anchor instead. The 1 taken off is the centre of the contents' own bounds.
        Assert.Equal(new Vector3(left - 1, up, 5), model.ContentsPosition);
    }

    [Fact]
    public void Cameras_SeeNothingOfEachOther_AndDrawOnlyForTheirWindow()
    {
        using var game = new HeadlessGame();
        game.AddService<ViewportManager>();
        var cameras = new[] { 10, 5, 20 }.Select(static far => ViewportManager.CreateOrtho(1, 0, far)).ToList();
        cameras[1].Object.Destroy();
        game.RunFrame();
        cameras.Add(ViewportManager.CreatePerspective(60, 0.3f, 5));
        // The destroyed camera leaves no gap: the one that sees 20 far starts 0.01 past the first
        // one's 10, and the last starts 0.01 past 10.01 + 20.
        Assert.Equal([0, 10.01f, 30.02f], cameras.Where(static camera => camera.Exists()).Select(static camera => camera.Transform.LocalPosition.Z));
        Assert.DoesNotContain(Camera.All, static camera => camera.Enabled);

        var window = SceneObject.WithRect("window");
        var pane = window.AddComponent<Image>();
        var viewport = window.AddComponent<VersionedViewport>();
        viewport.Camera = cameras[0].Object.AddComponent<VersionedViewportCamera>();
        game.RunFrame();
        Assert.Equal((pane, pane.Picture, true), (cameras[0].View, cameras[0].Target, cameras[0].Enabled));

        // Hiding the window takes the camera's target away at once, without another frame.
        window.SetActive(false);
        Assert.Equal((null, false), (cameras[0].Target, cameras[0].Enabled));
    }
}
