/*
 * Checks which objects a pointer meets and in what order, on the flat screen, in the world before
 * a camera and through pictures that show what another camera sees. A test builds its scene on a
 * UiScreen, and hitsAt casts at a point and joins the names of the hits, foremost first, so that
 * one string covers both choice and order. Points are given from the top left, while the engine
 * counts y from the bottom, so the helpers turn them over with 600 - y. The two nested filters
 * narrow or break the hit test of the object they are attached to.
 */
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.ui;

public sealed class PointerCastTests : IDisposable
{
    private readonly UiScreen screen = new();

    public void Dispose() => screen.Dispose();

    [Fact]
    public void Pointers_MeetWhatIsDrawnLast_AndPassWhatIsCutOffOrOutOfReach()
    {
        // On the screen, front covers x 100 to 300 and child, placed relative to it, x 250 to 350
        // and y 100 to 150. So x = 260 lies on both, and x = 340 only on the part of child that
        // sticks out. The picture covers the whole of back but is no target, so it appears in no
        // result.
        var back = add("back", 0, 0, 400, 400);
        add("picture", 0, 0, 400, 400).IsTarget = false;
        var front = add("front", 100, 100, 200, 200);
        var child = add("child", 150, 0, 100, 50, front);
        Assert.Equal("child front back", hitsAt(260, 110));
        Assert.Equal("child back", hitsAt(340, 110));

        // The clip cuts off what sticks out of front, so child is no longer met at 340.
        front.Object.AddComponent<Clip>();
        Assert.Equal("back", hitsAt(340, 110));

        var group = front.Object.AddComponent<Group>();
        // The group stands on front and applies to child as well, so both let the pointer through
        // to back.
        group.BlocksPointer = false;
        Assert.Equal("back", hitsAt(260, 110));
        group.BlocksPointer = true;
        Assert.Equal("child front back", hitsAt(260, 110));

        // The filter takes only the leftmost 25 of child, which begins at 250: 290 is 40 in and
        // misses, 260 is 10 in and hits.
        child.Object.AddComponent<LeftPart>();
        Assert.Equal("front back", hitsAt(290, 110));
        // As last sibling back would be foremost. Once destroyed it must be gone from the hits
        // without a frame in between.
        back.Transform.SetAsLastSibling();
        back.Object.Destroy();
        Assert.Equal("child front", hitsAt(260, 110));
    }

    /// <summary>Whoever asks only for the foremost gets the same as whoever asks for all, also where pointers pass over that.</summary>
    [Fact]
    public void Still_IsMetAsFarAsItShows()
    {
        var back = add("back", 0, 0, 400, 400);
        var still = screen.Add<Still>("still", 100, 100, 100, 100);
        // The still spans 100 to 200 and shows 20 more around it, so its child, which spans 50 to
        // 250, can be met from 80 to 220. The points tried lie 5 to either side of those limits.
        still.Reach = 20;
        add("long", -50, 0, 200, 50, still);
        Assert.Equal("long back", hitsAt(85, 110));
        Assert.Equal("back", hitsAt(75, 110));
        Assert.Equal("long", foremostAt(215, 110));
        Assert.Equal("back", foremostAt(225, 110));

        // On layer 2 the panel is passed over, and the single hit must then be back rather than
        // nothing.
        still.Object.GetComponentInChildren<Panel>()!.Object.Layer = 2;
        screen.Game.RunFrame();
        Assert.Equal("back", foremostAt(215, 110));

        // HitAt is another way in than the Cast behind hitsAt, so the two are compared at similar
        // points.
        string foremostAt(float x, float y) => screen.Events.HitAt(new Vector2(x, 600 - y)).Object!.Name;
    }

    /// <summary>A card that leans away from the camera is met where it is seen, before the collider behind it.</summary>
    [Fact]
    public void ThingsInTheWorld_AreMetThroughTheCamera()
    {
        var camera = screen.Game.Add<Camera>();
        (camera.Orthographic, camera.Size) = (true, 300);
        var card = SceneObject.WithRect("card").AddComponent<Panel>();
        card.IsTarget = true;
        ((RectTransform)card.Transform).SizeDelta = new Vector2(200, 100);
        card.Transform.Position = new Vector3(0, 0, 200);
        // Turned by 60 degrees, the card looks 200 * cos 60 = 100 wide and covers x 350 to 450.
        // That is why 448 meets it and 452 doesn't.
        card.Transform.Rotation = Rotations.About(Vector3.UnitY, 60);
        var table = screen.Game.Add<BoxCollider>("table");
        table.Size = new Vector3(600, 600, 1);
        table.Transform.Position = new Vector3(0, 0, 500);
        Assert.Equal("card", hitsAt(400, 300));

        // Until now the cast has passed over the collider. With this mask the camera's pointers
        // meet it too, behind the card.
        camera.PointerLayers = 1;
        Assert.Equal("card table", hitsAt(448, 300));
        Assert.Equal("table", hitsAt(452, 300));

        var hit = hits(448, 300)[0];
        Assert.Equal((camera, 48f), (hit.Camera, MathF.Round(hit.WorldPoint.X)));
        Assert.True(ScreenPoints.TryFind(card.Transform, new Vector2(448, 300), camera, out var local));
        // 48 from the middle on the screen is 48 / cos 60 = 96 along the card itself.
        Assert.Equal(96, local.X, 0.1);
        Assert.Equal(new Rect(350, 250, 100, 100), ScreenPoints.AreaOf(card.Transform));
        // What is added to the screen lies before the things in the world, however near these are.
        add("curtain", 0, 0, 800, 600);
        Assert.Equal("curtain card table", hitsAt(448, 300));
    }

    /// <summary>A window leans in the room, and in the room behind it hangs another one, turned. Behind that a slider is dragged.</summary>
    [Fact]
    public void WhatIsBehindAWindow_IsMetAndDraggedWhereItShows()
    {
        screen.Game.Add<Camera>();
        var outer = addWindow("outer", null, new Vector3(0.5f, 0.2f, 10), Rotations.About(Vector3.UnitY, -35), 8);
        // The pane of inner hangs before the camera of outer, so it is seen only in the picture on
        // the outer pane. The slider is one step further in, before the camera of inner.
        var inner = addWindow("inner", outer, new Vector3(0, 0, 10), Rotations.About(Vector3.UnitZ, 30), 12);
        var slider = SceneObject.WithRect("slider", inner.Transform).AddComponent<Slider>();
        slider.Object.AddComponent<Canvas>().Space = CanvasSpace.World;
        var handle = SceneObject.WithRect("handle", slider.Transform).AddComponent<Panel>();
        slider.Handle = (RectTransform)handle.Transform;
        ((RectTransform)slider.Transform).SizeDelta = new Vector2(4, 1);
        ((RectTransform)handle.Transform).SizeDelta = new Vector2(0.5f, 1);
        slider.Transform.LocalPosition = new Vector3(0, 0, 9);
        screen.Game.RunFrame();

        var (from, to) = (pointOn(-1), pointOn(1));
        // PointOf counts from the bottom, so 600 - y undoes the turn that hitsAt makes.
        Assert.Equal("slider inner outer", hitsAt(from.X, 600 - from.Y));
        Assert.Equal(inner, hits(from.X, 600 - from.Y)[0].Camera);
        Assert.Equal(inner, ScreenPoints.CameraOf(slider.Object));
        screen.Input.Drag(from, to);
        // The slider is 4 wide and runs from -2 to 2. The drag ends at 1, which is 3 / 4 of the
        // way.
        Assert.Equal(0.75f, slider.Value, 0.05f);

        // One that shows only itself is seen nowhere, and asking where has an end.
        inner.View!.Transform.SetParent(inner.Transform, keepWorldPose: false);
        Assert.Equal("outer", hitsAt(from.X, 600 - from.Y));
        Assert.NotEqual(from, pointOn(-1));

        Vector2 pointOn(float x) => ScreenPoints.PointOf(slider.Transform, new Vector2(x, 0));
    }

    /// <summary>
    /// A filter that throws is logged and its object still counts as hit. OnTop puts broken before
    /// cover, although cover was added later, and the failure must not disturb that.
    /// </summary>
    [Fact]
    public void FailingFilter_IsLogged_AndLeavesTheRestInOrder()
    {
        screen.Game.ExpectsErrors = true;
        var broken = add("broken", 100, 100, 100, 100);
        broken.Object.AddComponent<OnTop>();
        var filter = broken.Object.AddComponent<BrokenFilter>();
        add("cover", 100, 100, 100, 100);
        Assert.Equal("broken cover", hitsAt(150, 150));
        Assert.Equal(["Exception: InvalidOperationException: broken"], screen.Game.Log);

        filter.Enabled = false;
        Assert.Equal("broken cover", hitsAt(150, 150));
    }

    private Panel add(string name, float x, float y, float width, float height, Component? parent = null)
    {
        var panel = screen.Add<Panel>(name, x, y, width, height, parent);
        panel.IsTarget = true;
        return panel;
    }

    /// <returns>What is seen through it, far from everything else.</returns>
    private Camera addWindow(string name, Camera? room, Vector3 place, Quaternion rotation, float size)
    {
        var pane = SceneObject.WithRect(name, room.Exists() ? room.Transform : null).AddComponent<Image>();
        ((RectTransform)pane.Transform).SizeDelta = new Vector2(size);
        (pane.Transform.LocalPosition, pane.Transform.LocalRotation, pane.IsTarget) = (place, rotation, true);
        var camera = screen.Game.Add<Camera>();
        // The height depends on the size, so windows of different sizes, here 8 and 12, get
        // cameras 8000 apart that don't see each other's things.
        camera.Transform.Position = new Vector3(0, 2000 * size, 0);
        (camera.Target, camera.View) = (Picture.Empty(100, 100), pane);
        pane.Picture = camera.Target;
        return camera;
    }

    /// <param name="x">From the left.</param>
    /// <param name="y">From the top.</param>
    private string hitsAt(float x, float y) => string.Join(' ', hits(x, y).ConvertAll(hit => hit.Object!.Name));

    private List<PointerHit> hits(float x, float y)
    {
        var hits = new List<PointerHit>();
        EventSystem.Cast(new Vector2(x, 600 - y), hits);
        return hits;
    }

    private sealed class BrokenFilter : Component, IPointerFilter
    {
        public bool IsHit(Vector2 point, Camera? camera) => throw new InvalidOperationException("broken");
    }

    private sealed class LeftPart : Component, IPointerFilter
    {
        public bool IsHit(Vector2 point, Camera? camera) =>
            ScreenPoints.TryFind(Transform, point, camera, out var local) && local.X < 25;
    }
}
