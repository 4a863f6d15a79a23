/*
 * Checks vector, quaternion, curve and mesh helpers on inputs whose results can be worked out by
 * hand. The test framework builds a new instance for each test, so the game and the parent
 * transform are not shared between tests. The constructor moves, turns and scales the parent, so a
 * helper that ignores one of these has a chance to show it. The plane test changes that parent,
 * and the curve test reads the game's log.
 */
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.util;

public sealed class GeometryTests : IDisposable
{
    /// <summary>
    /// Field initializers run from top to bottom, so the game exists before the scene object is
    /// made.
    /// </summary>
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
        // Time before zero is added: keys at -1 and 2 last 2 - (-1) = 3, while a start at 0.5 is
        // not taken off and still gives 2.
        Assert.Equal(3, new Curve(new CurveKey(-1, 0), new CurveKey(2, 1)).Duration());
        Assert.Equal(0, new Curve(new CurveKey(1, 0)).Duration());
        Assert.Equal(2, game.Log.Count);
    }

    [Fact]
    public void Quad_FacesTheViewer()
    {
        var quad = MeshUtils.CreateQuad(2, 1);

        // A 2 by 1 quad reaches 1 to each side and 0.5 up and down, so (0.9, 0.4) hits and a
        // height of 0.6 misses.
        Assert.True(RayCasts.Mesh(new Ray(new Vector3(0.9f, 0.4f, -1), Vector3.UnitZ), Matrix4.Identity, quad, out _));
        Assert.False(RayCasts.Mesh(new Ray(new Vector3(0, 0.6f, -1), Vector3.UnitZ), Matrix4.Identity, quad, out _));
        Assert.Equal(-Vector3.UnitZ, quad.Normals[0]);
        Assert.Equal(("Quad (2,1)", "UnitQuad"), (quad.Name, MeshUtils.CreateUnitQuad().Name));
    }
}
