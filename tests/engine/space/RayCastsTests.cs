/*
 * Checks where rays meet boxes, spheres and meshes that are placed by a matrix. Each cast returns
 * whether it hit and fills in distance, point and normal in world space, and for a mesh the place
 * in its picture. The expected numbers follow from simple geometry.
 */
namespace vrk.engine.tests.space;

public sealed class RayCastsTests
{
    /// <summary>A square from (−0.5, −0.5) to (0.5, 0.5) that shows its front to a camera looking along z.</summary>
    private static readonly Mesh square = new(
        [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
        [0, 1, 2, 0, 2, 3],
        [new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);

    /// <summary>
    /// The second value is half the size, so the sides are 1 long.
    /// </summary>
    private static readonly Bounds cube = new(Vector3.Zero, new Vector3(0.5f));

    [Fact]
    public void Box_IsMetInItsPose()
    {
        // Scaled by 2 and turned by 45 degrees, the box points an edge at the ray, at x = 10 − √2.
        // The ray passes 0.5 beside that edge and meets the slanted side 0.5 later, at about 9.09.
        var pose = Matrix4.Trs(new Vector3(10, 0, 0), Rotations.About(Vector3.UnitY, 45), new Vector3(2, 2, 2));
        var ray = new Ray(new Vector3(0, 0.25f, 0.5f), Vector3.UnitX);

        Assert.True(RayCasts.Box(ray, pose, cube, out var hit));
        Assert.Equal(10 - MathF.Sqrt(2) + 0.5f, hit.Distance, 1e-4);
        Near.Equal(new Vector3(hit.Distance, 0.25f, 0.5f), hit.Point);
        Near.Equal(Vector3.Normalize(new Vector3(-1, 0, 1)), hit.Normal);
    }

    [Fact]
    public void FlatBox_IsMetFromBothSides()
    {
        // With no thickness, front and back lie in the same plane, and the normal has to be chosen
        // by the side the ray comes from.
        var card = new Bounds(Vector3.Zero, new Vector3(1, 2, 0));

        Assert.True(RayCasts.Box(new Ray(new Vector3(0.9f, 1.9f, -3), Vector3.UnitZ), Matrix4.Identity, card, out var front));
        Assert.True(RayCasts.Box(new Ray(new Vector3(0.9f, 1.9f, 3), -Vector3.UnitZ), Matrix4.Identity, card, out var back));
        Assert.Equal((3f, -Vector3.UnitZ), (front.Distance, front.Normal));
        Assert.Equal((3f, Vector3.UnitZ), (back.Distance, back.Normal));
    }

    [Fact]
    public void Sphere_StaysRoundUnderUnevenScale()
    {
        // The largest of the three scales, 3, sets the radius in all directions: the hit comes at
        // 10 − 3 = 7, and a ray 3.1 to the side misses.
        var pose = Matrix4.Trs(new Vector3(0, 0, 10), Quaternion.Identity, new Vector3(1, 3, 2));

        Assert.True(RayCasts.Sphere(new Ray(Vector3.Zero, Vector3.UnitZ), pose, Vector3.Zero, 1, out var hit));
        Assert.Equal((7f, -Vector3.UnitZ), (hit.Distance, hit.Normal));
        Assert.False(RayCasts.Sphere(new Ray(new Vector3(3.1f, 0, 0), Vector3.UnitZ), pose, Vector3.Zero, 1, out _));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(-1, 1)]
    public void Mesh_GivesItsPicturePointAndFrontAlsoWhenMirrored(float mirror, float depth)
    {
        // A negative scale reverses the order of the corners, which must not turn the front into
        // the back. The ray moves along with the mirroring, so it meets x = 0.25 of the square
        // both times, at 0.75 of the picture.
        var pose = Matrix4.Trs(new Vector3(5, 5, 20), Quaternion.Identity, new Vector3(4 * mirror, 2, depth));
        var ray = new Ray(new Vector3(5 + mirror, 5.5f, 0), Vector3.UnitZ);

        Assert.True(RayCasts.Mesh(ray, pose, square, out var hit));
        Assert.Equal(20, hit.Distance, 1e-4);
        Near.Equal(new Vector3(0.75f, 0.75f, 0), new Vector3(hit.Uv, 0));
        Near.Equal(-Vector3.UnitZ, hit.Normal);
    }

    [Fact]
    public void Shapes_AreMetFromOutsideOnly()
    {
        // The first ray starts within the shapes, the second looks at the back of the square, and
        // the third has the shapes behind it.
        var inside = new Ray(Vector3.Zero, Vector3.UnitZ);
        var behind = new Ray(new Vector3(0, 0, 5), -Vector3.UnitZ);
        var past = new Ray(new Vector3(0, 0, 5), Vector3.UnitZ);

        Assert.False(RayCasts.Box(inside, Matrix4.Identity, cube, out _));
        Assert.False(RayCasts.Sphere(inside, Matrix4.Identity, Vector3.Zero, 1, out _));
        Assert.False(RayCasts.Mesh(behind, Matrix4.Identity, square, out _));
        Assert.False(RayCasts.Box(past, Matrix4.Identity, cube, out _));
        Assert.False(RayCasts.Sphere(past, Matrix4.Identity, Vector3.Zero, 1, out _));
        // A box scaled to nothing must be a plain miss, although its pose cannot be inverted.
        Assert.False(RayCasts.Box(past, Matrix4.Scale(Vector3.Zero), cube, out _));
    }

    /// <summary>
    /// Index 1 is one past the single vertex. It is refused when the mesh is made, before a ray can
    /// run into it.
    /// </summary>
    [Fact]
    public void Mesh_RefusesTrianglesOfMissingVertices() =>
        Assert.Throws<ArgumentException>(() => new Mesh([Vector3.Zero], [0, 0, 1]));
}
