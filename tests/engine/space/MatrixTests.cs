/*
 * Checks Matrix4 against the same steps done with vectors and quaternions. Points are columns to
 * the right of the matrix, so in a product the rightmost factor acts first, and a view maps what
 * it shows to −1 to 1 across and 0 to 1 in depth.
 */
namespace vrk.engine.tests.space;

public sealed class MatrixTests
{
    private static readonly Quaternion turn = Rotations.FromEuler(20, 130, -40);

    [Fact]
    public void Trs_ScalesThenRotatesThenMoves()
    {
        var offset = new Vector3(3, -2, 5);
        var scale = new Vector3(2, 3, 0.5f);
        var whole = Matrix4.Trs(offset, turn, scale);
        var parts = Matrix4.Translate(offset) * Matrix4.Rotate(turn) * Matrix4.Scale(scale);
        var point = new Vector3(1, 2, 3);

        Near.Equal(offset + Vector3.Transform(point * scale, turn), whole.TransformPoint(point));
        Near.Equal(whole.TransformPoint(point), parts.TransformPoint(point));
        // A direction is turned and scaled but not moved.
        Near.Equal(whole.TransformPoint(point) - offset, whole.TransformDirection(point));
        Near.Equal(point, whole.Inverse.TransformPoint(whole.TransformPoint(point)));
    }

    [Fact]
    public void Elements_AreThoseOfAMatrixForColumnVectors()
    {
        var matrix = Matrix4.Translate(new Vector3(7, 8, 9)) * Matrix4.Rotate(Rotations.About(Vector3.UnitY, 90));

        // Indices are row, then column, so the offset stands in the last column.
        Assert.Equal((7f, 8f, 9f), (matrix[0, 3], matrix[1, 3], matrix[2, 3]));
        // A quarter turn about y takes z to x and x to −z, and the signs of these two elements
        // tell it from its transpose.
        Assert.Equal(1, matrix[0, 2], 1e-6);
        Assert.Equal(-1, matrix[2, 0], 1e-6);
        Assert.Equal(new Vector4(7, 8, 9, 1), matrix.Column(3));
    }

    /// <summary>
    /// A scale of zero has no inverse. Zero in its place keeps infinity and NaN out of whatever is
    /// computed from it.
    /// </summary>
    [Fact]
    public void Inverse_OfAnObjectShrunkToNothing_IsZero() =>
        Assert.Equal(Vector3.Zero, Matrix4.Scale(new Vector3(1, 0, 1)).Inverse.TransformPoint(Vector3.One));

    /// <summary>
    /// With 90 degrees the view at distance 10 reaches 10 up and, being twice as wide as high, 20
    /// sideways. Depth is 50 / 48 × (1 − 2 / z), which gives 0.8333 at 10.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2, 0, 0, 0)]
    [InlineData(0, 0, 50, 0, 0, 1)]
    [InlineData(0, 10, 10, 0, 1, 0.8333333f)]
    [InlineData(20, -10, 10, 1, -1, 0.8333333f)]
    public void Perspective_FillsTheViewWithWhatLiesInFront(float x, float y, float z, float viewX, float viewY, float depth) =>
        Near.Equal(new Vector3(viewX, viewY, depth), Matrix4.Perspective(90, 2, 2, 50).ProjectPoint(new Vector3(x, y, z)));

    [Fact]
    public void Orthographic_KeepsSizesAtAnyDistance()
    {
        // Eight wide and four high, so the edges lie at 4 and 2, whatever the depth.
        var view = Matrix4.Orthographic(8, 4, 1, 11);

        Near.Equal(new Vector3(1, -1, 0), view.ProjectPoint(new Vector3(4, -2, 1)));
        Near.Equal(new Vector3(1, -1, 1), view.ProjectPoint(new Vector3(4, -2, 11)));
    }
}
