namespace vrk.engine.space;

/// <summary>
/// A 4×4 matrix for column vectors: it stands to the left of what it transforms, so <c>parent * child</c> applies the
/// child first, and the last column holds the translation. Elements are addressed as [row, column], from 0.
/// </summary>
public readonly struct Matrix4 : IEquatable<Matrix4>
{
    /// <summary>The same 16 numbers in memory: the framework's rows are our columns, which gives us its vector code.</summary>
    private readonly Matrix4x4 transposed;

    private Matrix4(in Matrix4x4 transposed) => this.transposed = transposed;

    public static Matrix4 Identity => new(Matrix4x4.Identity);

    public float this[int row, int column] => transposed[column, row];

    /// <summary>The matrix that has the opposite effect. All zero when there is none, as for an object shrunk to nothing.</summary>
    public Matrix4 Inverse => TryInvert(out var inverse) ? inverse : default;

    public static Matrix4 Translate(Vector3 offset) => new(Matrix4x4.CreateTranslation(offset));

    public static Matrix4 Rotate(Quaternion rotation) => new(Matrix4x4.CreateFromQuaternion(rotation));

    public static Matrix4 Scale(Vector3 scale) => new(Matrix4x4.CreateScale(scale));

    /// <summary>Scales first, then rotates, then moves.</summary>
    public static Matrix4 Trs(Vector3 offset, Quaternion rotation, Vector3 scale)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(rotation);
        matrix.X *= scale.X;
        matrix.Y *= scale.Y;
        matrix.Z *= scale.Z;
        matrix.Translation = offset;

        return new Matrix4(matrix);
    }

    /// <summary>
    /// The view of a camera that looks along z: x and y of what it shows lie in −1…1, depth goes from 0 at the near
    /// plane to 1 at the far one.
    /// </summary>
    /// <param name="fieldOfView">The angle between the lower and upper edge, in degrees.</param>
    /// <param name="aspect">Width divided by height.</param>
    public static Matrix4 Perspective(float fieldOfView, float aspect, float near, float far) =>
        new(Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(fieldOfView), aspect, near, far));

    /// <summary>As <see cref="Perspective"/>, but distance does not make things smaller.</summary>
    public static Matrix4 Orthographic(float width, float height, float near, float far) =>
        new(Matrix4x4.CreateOrthographicLeftHanded(width, height, near, far));

    public static Matrix4 operator *(in Matrix4 left, in Matrix4 right) => new(right.transposed * left.transposed);

    public static bool operator ==(in Matrix4 left, in Matrix4 right) => left.transposed == right.transposed;

    public static bool operator !=(in Matrix4 left, in Matrix4 right) => left.transposed != right.transposed;

    public Vector4 Column(int index) => transposed[index];

    public bool TryInvert(out Matrix4 inverse)
    {
        var found = Matrix4x4.Invert(transposed, out var inverted);
        inverse = new Matrix4(inverted);

        return found;
    }

    /// <summary>Transforms a point by a matrix without perspective.</summary>
    public Vector3 TransformPoint(Vector3 point) => Vector3.Transform(point, transposed);

    /// <summary>Transforms a point by any matrix, and divides by the distance that a perspective gives it.</summary>
    public Vector3 ProjectPoint(Vector3 point)
    {
        var projected = Project(point);

        return projected.AsVector3() / projected.W;
    }

    /// <summary>Transforms a point by any matrix. Its w is the distance by which the rest is still to be divided.</summary>
    public Vector4 Project(Vector3 point) => Vector4.Transform(point, transposed);

    /// <summary>Rotates and scales, but does not move.</summary>
    public Vector3 TransformDirection(Vector3 direction) => Vector3.TransformNormal(direction, transposed);

    public bool Equals(Matrix4 other) => transposed.Equals(other.transposed);

    public override bool Equals(object? other) => other is Matrix4 matrix && Equals(matrix);

    public override int GetHashCode() => transposed.GetHashCode();

    public override string ToString() => $"[{Column(0)} {Column(1)} {Column(2)} {Column(3)}]";
}
