/*
 * Checks the arithmetic and the tree of transforms: world and local poses under a parent that
 * changes, the order of siblings, and rectangles anchored to their parent. Values are read
 * straight after a change without running a frame, since they have to be right at once; only a
 * destroyed child needs a frame to go. Poses that went through a rotation are compared with near,
 * which allows for rounding, and Watcher counts the callbacks.
 */
using vrk.testing;

namespace vrk.engine.tests.scene;

public sealed class TransformTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ChangedParent_CanBeReadBackAtOnce_InWorldSpace()
    {
        var parent = new SceneObject("parent").Transform;
        var child = new SceneObject("child", parent).Transform;
        child.LocalPosition = new Vector3(1, 0, 0);
        Assert.Equal(new Vector3(1, 0, 0), child.Position);

        parent.Position = new Vector3(0, 5, 0);
        parent.Rotation = Rotations.About(Vector3.UnitY, 90);
        parent.LocalScale = new Vector3(2, 2, 2);

        // The offset (1, 0, 0) is doubled to (2, 0, 0), turned about Y to (0, 0, -2) and raised by
        // 5. The same turn takes forward from Z to X.
        near(new Vector3(0, 5, -2), child.Position);
        near(new Vector3(2, 2, 2), child.LossyScale);
        near(new Vector3(1, 0, 0), child.Forward);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NewParent_KeepsTheWorldPoseOrTheLocalOne(bool keepWorldPose)
    {
        var parent = new SceneObject("parent").Transform;
        parent.LocalPosition = new Vector3(0, 5, 0);
        parent.LocalRotation = Rotations.About(Vector3.UnitZ, 90);
        parent.LocalScale = new Vector3(2, 2, 2);
        var child = new SceneObject("child").Transform;
        child.LocalPosition = new Vector3(1, 1, 1);

        child.SetParent(parent, keepWorldPose);

        // With the local pose kept, (1, 1, 1) is doubled to (2, 2, 2), turned about Z to (-2, 2,
        // 2) and raised by 5 to (-2, 7, 2).
        near(keepWorldPose ? new Vector3(1, 1, 1) : new Vector3(-2, 7, 2), child.Position);
        near(keepWorldPose ? Vector3.One : new Vector3(2, 2, 2), child.LossyScale);
    }

    [Fact]
    public void Siblings_CanBeMoved_AndParentsAreTold()
    {
        var parent = new SceneObject("parent");
        var watcher = parent.AddComponent<Watcher>();
        var a = new SceneObject("a", parent.Transform).Transform;
        var b = new SceneObject("b", parent.Transform).Transform;
        var c = new SceneObject("c", parent.Transform).Transform;
        c.SiblingIndex = 0;
        a.SetAsLastSibling();
        a.SetAsLastSibling();

        Assert.Equal([c, b, a], parent.Transform.Children.ToArray());
        // Three arrivals and two moves make five. The second SetAsLastSibling finds the child
        // already last and is not reported.
        Assert.Equal(5, watcher.ChildrenChanges);
        b.Object.Destroy();
        Assert.Equal(3, parent.Transform.ChildCount);
        game.RunFrame();
        Assert.Equal([c, a], parent.Transform.Children.ToArray());
        Assert.Equal(6, watcher.ChildrenChanges);
        // Putting a parent under its own child would close a loop, so it is refused.
        Assert.Throws<InvalidOperationException>(() => parent.Transform.SetParent(a));
    }

    [Fact]
    public void Rectangle_FollowsItsParent_AndTellsWhenItsSizeChanged()
    {
        var outer = rect("outer", null);
        outer.SizeDelta = new Vector2(200, 100);
        var corner = rect("corner", outer);
        corner.AnchorMin = corner.AnchorMax = corner.Pivot = new Vector2(1, 1);
        corner.AnchoredPosition = new Vector2(-10, -10);
        corner.SizeDelta = new Vector2(20, 20);
        var filling = rect("filling", outer);
        (filling.AnchorMin, filling.AnchorMax) = (Vector2.Zero, Vector2.One);
        (filling.OffsetMin, filling.OffsetMax) = (new Vector2(5, 5), new Vector2(-15, -5));
        var cornerWatcher = corner.Object.AddComponent<Watcher>();
        var fillingWatcher = filling.Object.AddComponent<Watcher>();

        outer.SizeDelta = new Vector2(400, 300);

        // The filling rectangle loses its offsets: 400 - 5 - 15 = 380 and 300 - 5 - 5 = 290. The
        // corner has both anchors in one point and keeps its size.
        Assert.Equal((new Vector2(380, 290), new Vector2(20, 20)), (filling.Size, corner.Size));
        // Measured from the centre of the outer rectangle, its corner is at (200, 150), and the
        // anchored position takes 10 off each. The filling one reaches from -195 to 185, so its
        // middle is at -5.
        near(new Vector3(190, 140, 0), corner.LocalPosition);
        near(new Vector3(-5, 0, 0), filling.LocalPosition);
        // The watchers were added after the set-up, so they count only the last resize.
        Assert.Equal((1, 0), (fillingWatcher.RectChanges, cornerWatcher.RectChanges));

        corner.Position = Vector3.Zero;
        Assert.Equal(new Vector2(-200, -150), corner.AnchoredPosition);
    }

    private static RectTransform rect(string name, Transform? parent) => (RectTransform)SceneObject.WithRect(name, parent).Transform;

    private static void near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4, $"expected {expected}, got {actual}");

    private sealed class Watcher : Component
    {
        public int ChildrenChanges { get; private set; }

        public int RectChanges { get; private set; }

        protected override void OnChildrenChanged() => ChildrenChanges++;

        protected override void OnRectChanged() => RectChanges++;
    }
}
