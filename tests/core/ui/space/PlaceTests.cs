/*
 * Checks the conversion of position, rotation and scale between world and parent, and the writing
 * of such a place to a transform. The tests share a parent that is moved, turned and scaled, so a
 * conversion that leaves out one of these gives a wrong result. They change the parent where they
 * need a special case.
 */
using vrk.core.ui.space;
using vrk.testing;

namespace vrk.core.tests.ui.space;

public sealed class PlaceTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Transform parent = new SceneObject("parent").Transform;

    public PlaceTests()
    {
        parent.LocalPosition = new Vector3(1, 2, 3);
        parent.LocalRotation = Rotations.About(Vector3.UnitY, 90);
        parent.LocalScale = new Vector3(2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Place_IsTheSameSeenFromTheWorldAndFromAParent()
    {
        var child = new SceneObject("child", parent).Transform;
        child.LocalPosition = new Vector3(0, 0, 1);
        child.LocalRotation = Rotations.About(Vector3.UnitX, 30);
        // Stretched only along the axis it is turned about, below an evenly scaled parent. So
        // nothing is skewed, and a single scale can describe the place exactly.
        child.LocalScale = new Vector3(3, 1, 1);
        var global = new GlobalTransform(child);
        var local = new LocalTransform(child);

        Assert.Equal(local, global.ToLocal(parent));
        Assert.Equal(global, local.ToGlobal(parent));
        Assert.Equal(global, local.ToGlobal(new GlobalTransform(parent)));
    }

    [Fact]
    public void PlaceThatIsRightAlready_IsNotWrittenAgain()
    {
        var child = new SceneObject("child", parent).Transform;
        var wanted = new GlobalTransform(new Vector3(5, 5, 5), Vector3.One, Quaternion.Identity);
        wanted.ApplyToTransform(child);
        Assert.True(wanted.Equals(child));

        var (position, rotation, scale) = (child.LocalPosition, child.LocalRotation, child.LocalScale);
        wanted.ApplyToTransform(child);
        // Compares the local values exactly: converting and writing once more could shift them by
        // rounding, even though the place is already right.
        Assert.Equal((position, rotation, scale), (child.LocalPosition, child.LocalRotation, child.LocalScale));
    }

    [Fact]
    public void ObjectBelowAFlatParent_KeepsAFiniteScale()
    {
        parent.LocalScale = new Vector3(2, 0, 2);
        var child = new SceneObject("child", parent).Transform;

        new GlobalTransform(Vector3.Zero, Vector3.One, Quaternion.Identity).ApplyToTransform(child);

        // The wanted scale is divided by the parent's, 1 / 2 = 0.5. Across the flat axis that
        // would be a division by zero, and the child gets 1 there.
        Assert.Equal(new Vector3(0.5f, 1, 0.5f), child.LocalScale);
    }

    [Fact]
    public void UnfilledPlace_IsTakenForUnturned()
    {
        // A default struct holds a quaternion of zeros, which is no rotation at all. It must count
        // as unturned, so the result is the parent's own place, with a small tolerance for the
        // angle.
        Assert.Equal(new Vector3(1, 2, 3), default(LocalTransform).ToGlobal(parent).position);
        Assert.Equal(parent.Rotation, default(LocalTransform).ToGlobal(parent).rotation, static (a, b) => Rotations.Angle(a, b) < 0.1f);
    }
}
