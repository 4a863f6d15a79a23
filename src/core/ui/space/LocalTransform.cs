namespace vrk.core.ui.space;

/// <summary>A place relative to a parent. Two are equal when they differ by no more than calculating with them may have caused.</summary>
public readonly record struct LocalTransform(Vector3 position, Vector3 scale, Quaternion rotation)
{
    public static readonly LocalTransform IdentityTransform = new(Vector3.Zero, Vector3.One, Quaternion.Identity);

    public LocalTransform(Transform transform)
        : this(transform.LocalPosition, transform.LocalScale, transform.LocalRotation)
    {
    }

    /// <inheritdoc cref="GlobalTransform.Lerp"/>
    public static LocalTransform Lerp(LocalTransform start, LocalTransform end, float t)
    {
        t = FloatUtil.Clamp01(t);
        return new LocalTransform(
            Vector3.Lerp(start.position, end.position, t),
            Vector3.Lerp(start.scale, end.scale, t),
            Rotations.Slerp(start.rotation, end.rotation, t));
    }

    public void ApplyToTransform(Transform transform)
    {
        transform.LocalPosition = position;
        transform.LocalRotation = rotation;
        transform.LocalScale = scale;
    }

    /// <summary>The place in the world of something here below a transform; without one, the same values.</summary>
    public GlobalTransform ToGlobal(Transform? context)
    {
        if (!context.Exists())
        {
            return new GlobalTransform(position, scale, rotation);
        }

        // Data that nobody has filled in holds all zeros, which is no rotation.
        var local = isValidRotation(rotation) ? Matrix4.Trs(position, rotation, scale) : Matrix4.Identity;
        var world = context.LocalToWorld * local;
        var isFlat = world.Column(2).AsVector3().Approximately(Vector3.Zero);
        return new GlobalTransform(context.TransformPoint(position), scaleOf(world), isFlat ? Quaternion.Identity : rotationOf(world));
    }

    /// <inheritdoc cref="ToGlobal(Transform)"/>
    public GlobalTransform ToGlobal(GlobalTransform context)
    {
        var world = Matrix4.Trs(context.position, context.rotation, context.scale) * Matrix4.Trs(position, rotation, scale);
        return new GlobalTransform(world.Column(3).AsVector3(), scaleOf(world), rotationOf(world));
    }

    /// <summary>A closer comparison than equality.</summary>
    public bool Approximately(LocalTransform other) =>
        position.Approximately(other.position) && scale.Approximately(other.scale) && rotation.Approximately(other.rotation);

    public bool Equals(Transform? transform) => transform.Exists() && Equals(new LocalTransform(transform));

    public bool Equals(LocalTransform other) =>
        VectorUtil.AreEqual(position, other.position)
        && VectorUtil.AreEqual(scale, other.scale)
        && QuaternionUtil.AreEqual(rotation, other.rotation);

    public override int GetHashCode() => position.GetHashCode() ^ scale.GetHashCode() ^ rotation.GetHashCode();

    private static bool isValidRotation(Quaternion rotation) => rotation != default;

    private static Vector3 scaleOf(in Matrix4 matrix) =>
        new(matrix.Column(0).AsVector3().Length(), matrix.Column(1).AsVector3().Length(), matrix.Column(2).AsVector3().Length());

    private static Quaternion rotationOf(in Matrix4 matrix) =>
        Rotations.Look(matrix.Column(2).AsVector3(), matrix.Column(1).AsVector3());
}
