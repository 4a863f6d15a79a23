namespace vrk.core.ui.space;

/// <summary>A place in the world. Two are equal when they differ by no more than calculating with them may have caused.</summary>
public readonly record struct GlobalTransform(Vector3 position, Vector3 scale, Quaternion rotation)
{
    public static readonly GlobalTransform IdentityTransform = new(Vector3.Zero, Vector3.One, Quaternion.Identity);

    public GlobalTransform(Transform transform)
        : this(transform.Position, transform.LossyScale, transform.Rotation)
    {
    }

    /// <summary>Goes evenly from one to the other; t is held within 0…1.</summary>
    public static GlobalTransform Lerp(GlobalTransform start, GlobalTransform end, float t)
    {
        t = FloatUtil.Clamp01(t);
        return new GlobalTransform(
            Vector3.Lerp(start.position, end.position, t),
            Vector3.Lerp(start.scale, end.scale, t),
            Rotations.Slerp(start.rotation, end.rotation, t));
    }

    /// <summary>From the space of something at this place to the world.</summary>
    public Vector3 TransformPoint(Vector3 localPoint) => position + Vector3.Transform(localPoint * scale, rotation);

    public Vector3 TransformPoint(float x, float y, float z) => TransformPoint(new Vector3(x, y, z));

    public Vector3 InverseTransformPoint(Vector3 globalPoint) =>
        Vector3.Transform(globalPoint - position, Quaternion.Inverse(rotation)) / scale;

    /// <summary>The same place seen from a transform; without one, the same values.</summary>
    public LocalTransform ToLocal(Transform? context) =>
        context.Exists()
            ? new LocalTransform(
                context.InverseTransformPoint(position),
                VectorUtil.DivideSafely(scale, context.LossyScale),
                Quaternion.Inverse(context.Rotation) * rotation)
            : new LocalTransform(position, scale, rotation);

    /// <summary>Puts a transform there. What is right already is not written, so that an unmoved object is not drawn again.</summary>
    public void ApplyToTransform(Transform transform)
    {
        if (!transform.Position.Approximately(position))
        {
            transform.Position = position;
        }

        if (!transform.Rotation.Approximately(rotation))
        {
            transform.Rotation = rotation;
        }

        var parent = transform.Parent;
        var localScale = parent.Exists() ? VectorUtil.DivideSafely(scale, parent.LossyScale) : scale;

        if (!transform.LocalScale.Approximately(localScale))
        {
            transform.LocalScale = localScale;
        }
    }

    /// <summary>A closer comparison than equality.</summary>
    public bool Approximately(GlobalTransform other) =>
        position.Approximately(other.position) && scale.Approximately(other.scale) && rotation.Approximately(other.rotation);

    public bool Equals(Transform? transform) => transform.Exists() && Equals(new GlobalTransform(transform));

    public bool Equals(GlobalTransform other) =>
        VectorUtil.AreEqual(position, other.position)
        && VectorUtil.AreEqual(scale, other.scale)
        && QuaternionUtil.AreEqual(rotation, other.rotation);

    public override int GetHashCode() => position.GetHashCode() ^ scale.GetHashCode() ^ rotation.GetHashCode();
}
