/*
 * Checks the arithmetic that turns things in the world and on a canvas into rectangles on the
 * screen, and two helpers for cameras. The constructor sets up one screen, one canvas and one
 * orthographic camera, and the expected rectangles follow from their sizes. Tests may change the
 * camera freely, since xUnit makes a new instance, and so a new game, for every test.
 */
using vrk.core.ui.space;
using vrk.core.zoom;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.ui.space;

/// <summary>A screen of 800×400 pixels and a canvas half as high, in units. One unit of the world is 20 pixels.</summary>
public sealed class RayUtilTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Canvas canvas;
    private readonly Camera camera;

    public RayUtilTests()
    {
        game.Host.Screen.Size = new Vector2(800, 400);
        game.RunFrame();
        canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        // 400 pixels over a reference height of 200 make 2 pixels per canvas unit.
        canvas.ReferenceHeight = 200;
        // Size is half the height seen, so at a ratio of 2:1 the view reaches from x = -20 to 20.
        camera = game.Add<Camera>();
        (camera.Orthographic, camera.Size, camera.Near, camera.Far) = (true, 10, 1, 100);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Thing_IsWhereTheCameraSeesIt()
    {
        var sphere = game.Add<SphereCollider>();
        sphere.Transform.Position = new Vector3(20, 0, 50);
        sphere.Radius = 2;
        var bounds = sphere.Object.AddComponent<ColliderBounds>();

        // The centre at x = 20 falls on pixel 800, the right edge, and the radius is 40 pixels.
        // The rect from 760 to 840 is cut to the screen here, while GetScreenRect below leaves it
        // whole.
        Assert.Equal(new ScreenRect(760, 160, 40, 80), rounded(RayUtil.GetLargestVisibleScreenRect(bounds, out var seenBy)));
        Assert.Same(camera, seenBy);
        Assert.Equal(
            new ScreenRect(760, 160, 80, 80),
            rounded(RayUtil.GetScreenRect(camera, new GlobalTransform(sphere.Transform), bounds)));

        // Another camera shows the same, smaller, on a part of the screen.
        var small = game.Add<Camera>();
        (small.Orthographic, small.Size, small.Depth, small.Viewport) = (true, 20, 1, new Rect(0, 0, 0.5f, 1));
        // At size 20 this camera shows 10 pixels per unit, so the sphere is 40 pixels high in it
        // against 80 in the first.
        RayUtil.GetLargestVisibleScreenRect(bounds, out seenBy);
        Assert.Same(camera, seenBy);

        camera.Layers = 0;
        RayUtil.GetLargestVisibleScreenRect(bounds, out seenBy);
        Assert.Same(small, seenBy);

        // The sphere reaches from z = 48 to 52, so this near plane cuts into it, and the camera no
        // longer counts as seeing it.
        small.Near = 49;
        Assert.Equal(default, RayUtil.GetLargestVisibleScreenRect(bounds, out seenBy));
        Assert.Null(seenBy);
    }

    /// <summary>Whatever cameras there are.</summary>
    [Fact]
    public void ThingOnTheScreen_NeedsNoCamera()
    {
        var rect = (RectTransform)SceneObject.WithRect("button", canvas.Transform).Transform;
        rect.ConfigureAnchor(new RectTransformAnchorPreset(Vector2.One, Vector2.Zero, new Vector2(20, -10), new Vector2(200, 10)));
        var bounds = rect.Object.AddComponent<RectTransformBounds>();

        // The button spans 200 to 420 of the canvas's 400 units, which is 400 to 840 pixels before
        // the cut at 800.
        Assert.Equal(new ScreenRect(400, 20, 400, 360), RayUtil.GetLargestVisibleScreenRect(bounds, out var seenBy));
        Assert.Null(seenBy);
        Assert.Equal(new ScreenRect(400, 20, 440, 360), ScreenRect.FromRectTransform(rect, null));
        Assert.Equal(new Rect(0, -90, 200, 180), MozUtil.GetCanvasRect(bounds, canvas));
        Assert.Equal(new ScreenRect(400, 20, 400, 360), MozUtil.CanvasRectToScreenRect(new Rect(0, -90, 200, 180), canvas));
    }

    /// <summary>A note right of a card, 20 units away, as it would lie with the card in the lower left corner and twice as large.</summary>
    [Fact]
    public void PartOfAThing_IsFoundForAnotherPlaceOfTheWhole()
    {
        var scale = canvas.Transform.LossyScale;
        var pose = new GlobalTransform(new Vector3(20, 0, 0) * scale, scale, Quaternion.Identity);
        var note = Bounds.FromSize(Vector3.Zero, new Vector3(10, 30, 0));

        // The centre lies 20 units, or 40 pixels, to the right. The size takes the factor 2 as
        // well, so 10 by 30 units become 40 by 120 pixels.
        Assert.Equal(
            new ScreenRect(20, -60, 40, 120),
            MozUtil.GetScreenRectForCanvasBoundsAtRootScreenPosition(Vector2.Zero, note, pose, canvas, 2));
    }

    [Fact]
    public void BoundsWithoutACollider_SaySo()
    {
        game.ExpectsErrors = true;

        Assert.Equal(default, game.Add<ColliderBounds>().Bounds);
        Assert.Equal(["Error: ColliderBounds needs to either be on the same game object or serialized!"], game.Log);
    }

    /// <summary>
    /// Position is the centre, so a size of 20 keeps it from 30 to 90. A size of 100 exceeds the
    /// range of 80 and gives (20 + 100) / 2 = 60.
    /// </summary>
    [Theory]
    [InlineData(5, 20, 30)]
    [InlineData(50, 20, 50)]
    [InlineData(95, 20, 90)]
    [InlineData(95, 100, 60)]
    public void ThingIsKeptInARange_OrInItsMiddleIfItIsTooLarge(float position, float size, float expected) =>
        Assert.Equal(expected, CameraUtil.positionWithinBounds(position, size, 20, 100));

    [Fact]
    public void CameraSeesMore_TheFartherItLooks()
    {
        Assert.Equal(new Vector2(40, 20), CameraUtil.CameraSizeAtDepth(camera, 5));

        (camera.Orthographic, camera.FieldOfView) = (false, 90);
        // The height seen is now 2 × 5 × tan 45° = 10, and the width twice that.
        Assert.Equal(new Vector2(20, 10), CameraUtil.CameraSizeAtDepth(camera, 5));
    }

    private static ScreenRect rounded(ScreenRect rect) =>
        new(MathF.Round(rect.X), MathF.Round(rect.Y), MathF.Round(rect.Width), MathF.Round(rect.Height));
}
