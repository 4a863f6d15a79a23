using vrk.core.ui.space;
using vrk.core.util;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.util;

public sealed class GeometryTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Transform parent = new SceneObject("parent").Transform;

    public GeometryTests()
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
        Assert.Equal((position, rotation, scale), (child.LocalPosition, child.LocalRotation, child.LocalScale));
    }

    [Fact]
    public void ObjectBelowAFlatParent_KeepsAFiniteScale()
    {
        parent.LocalScale = new Vector3(2, 0, 2);
        var child = new SceneObject("child", parent).Transform;

        new GlobalTransform(Vector3.Zero, Vector3.One, Quaternion.Identity).ApplyToTransform(child);

        Assert.Equal(new Vector3(0.5f, 1, 0.5f), child.LocalScale);
    }

    [Fact]
    public void UnfilledPlace_IsTakenForUnturned()
    {
        Assert.Equal(new Vector3(1, 2, 3), default(LocalTransform).ToGlobal(parent).position);
        Assert.Equal(parent.Rotation, default(LocalTransform).ToGlobal(parent).rotation, static (a, b) => Rotations.Angle(a, b) < 0.1f);
    }

    [Fact]
    public void FacingAlongAPlane_TurnsByDegrees()
    {
        VectorUtil.FaceAlongPlane(parent, Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitZ, -Vector3.UnitY);

        Assert.True(Vector3.Distance(Vector3.UnitX, parent.Forward) < 1e-5f);
    }

    [Fact]
    public void Matrix_GivesItsRotationBack()
    {
        var rotation = Rotations.FromEuler(20, 130, -70);
        var read = QuaternionUtil.QuaternionFromMatrix(Matrix4.Rotate(rotation));

        Assert.True(Rotations.Angle(rotation, read) < 0.1f);
    }

    [Theory]
    [InlineData(Alignment.Top | Alignment.Left, 1, -1)]
    [InlineData(Alignment.Center, 0, 0)]
    [InlineData(Alignment.Bottom | Alignment.Right, -1, 1)]
    public void MiddleOfAText_LiesAwayFromItsAnchor(Alignment anchor, float x, float y) =>
        Assert.Equal(new Vector3(x, y, 0), VectorUtil.GetTextAnchorOffsetScale(anchor));

    [Fact]
    public void CurveThatStartsBeforeZero_TakesLonger()
    {
        Assert.Equal(2, new Curve(new CurveKey(0.5f, 0), new CurveKey(2, 1)).Duration());
        Assert.Equal(3, new Curve(new CurveKey(-1, 0), new CurveKey(2, 1)).Duration());
        Assert.Equal(0, new Curve(new CurveKey(1, 0)).Duration());
        Assert.Equal(2, game.Log.Count);
    }
}
