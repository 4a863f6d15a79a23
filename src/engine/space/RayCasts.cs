namespace vrk.engine.space;

/// <summary>
/// Finds where a ray first enters a shape that a pose places in the world. A shape is met from outside only: one that
/// the ray starts in, and a triangle seen from behind, let it pass. So does a shape shrunk to nothing.
/// </summary>
public static class RayCasts
{
    /// <summary>A box may be flat, as those of canvas elements are.</summary>
    public static bool Box(in Ray ray, in Matrix4 pose, in Bounds box, out RayHit hit)
    {
        hit = default;

        if (!toLocal(ray, pose, out var inverse, out var origin, out var direction)
            || !Pass(origin, direction, box, out var enter, out _, out var axis)
            || enter < 0)
        {
            return false;
        }

        var normal = Vector3.Zero;
        normal[axis] = -MathF.Sign(direction[axis]);
        hit = new RayHit(ray.At(enter), normalToWorld(inverse, normal), enter);

        return true;
    }

    /// <summary>A sphere stays round: the largest of the pose's scales applies.</summary>
    public static bool Sphere(in Ray ray, in Matrix4 pose, Vector3 center, float radius, out RayHit hit)
    {
        hit = default;
        var scale = MathF.Max(
            pose.Column(0).AsVector3().Length(),
            MathF.Max(pose.Column(1).AsVector3().Length(), pose.Column(2).AsVector3().Length()));
        radius *= scale;
        center = pose.TransformPoint(center);

        var fromCenter = ray.Origin - center;
        var along = -Vector3.Dot(fromCenter, ray.Direction);

        // Measured from the nearest point of the line, not as a difference of two large squares.
        var offLine = fromCenter + ray.Direction * along;
        var halfChordSquared = radius * radius - offLine.LengthSquared();

        if (!(radius > 0) || !(halfChordSquared >= 0))
        {
            return false;
        }

        var distance = along - MathF.Sqrt(halfChordSquared);

        if (distance < 0)
        {
            return false;
        }

        var point = ray.At(distance);
        hit = new RayHit(point, Vector3.Normalize(point - center), distance);

        return true;
    }

    public static bool Mesh(in Ray ray, in Matrix4 pose, Mesh mesh, out RayHit hit)
    {
        hit = default;

        if (!toLocal(ray, pose, out var inverse, out var origin, out var direction)
            || !Pass(origin, direction, mesh.Bounds, out _, out _, out _))
        {
            return false;
        }

        var vertices = mesh.Vertices;
        var triangles = mesh.Triangles;
        var nearest = float.PositiveInfinity;
        var found = -1;
        var weights = Vector2.Zero;

        for (var i = 0; i < triangles.Length; i += 3)
        {
            var a = vertices[triangles[i]];
            var ab = vertices[triangles[i + 1]] - a;
            var ac = vertices[triangles[i + 2]] - a;

            if (triangle(origin - a, direction, ab, ac, out var distance, out var at) && distance < nearest)
            {
                (nearest, found, weights) = (distance, i, at);
            }
        }

        if (found < 0)
        {
            return false;
        }

        var (first, second, third) = (triangles[found], triangles[found + 1], triangles[found + 2]);
        var normal = Vector3.Cross(vertices[second] - vertices[first], vertices[third] - vertices[first]);
        var uvs = mesh.Uvs;
        var uv = uvs.IsEmpty
            ? Vector2.Zero
            : uvs[first] + (uvs[second] - uvs[first]) * weights.X + (uvs[third] - uvs[first]) * weights.Y;
        hit = new RayHit(ray.At(nearest), normalToWorld(inverse, normal), nearest, uv);

        return true;
    }

    /// <summary>
    /// Where a line passes through a box, measured in lengths of its direction, which may have any length. False when
    /// it misses the box or has it wholly behind it.
    /// </summary>
    /// <param name="axis">Across which of the box's three pairs of sides the line comes in.</param>
    internal static bool Pass(Vector3 origin, Vector3 direction, in Bounds box, out float enter, out float leave, out int axis)
    {
        enter = float.NegativeInfinity;
        leave = float.PositiveInfinity;
        axis = 0;
        var (min, max) = (box.Min - origin, box.Max - origin);

        for (var i = 0; i < 3; i++)
        {
            if (direction[i] == 0)
            {
                if (min[i] > 0 || max[i] < 0)
                {
                    return false;
                }

                continue;
            }

            var (near, far) = (min[i] / direction[i], max[i] / direction[i]);

            if (near > far)
            {
                (near, far) = (far, near);
            }

            if (near > enter)
            {
                (enter, axis) = (near, i);
            }

            leave = MathF.Min(leave, far);
        }

        return enter <= leave && leave >= 0 && direction != Vector3.Zero;
    }

    /// <summary>
    /// Takes the ray into the shape's own space. Its direction keeps whatever length it gets there, so that distances
    /// along it stay those of the world.
    /// </summary>
    private static bool toLocal(in Ray ray, in Matrix4 pose, out Matrix4 inverse, out Vector3 origin, out Vector3 direction)
    {
        var possible = pose.TryInvert(out inverse);
        origin = inverse.TransformPoint(ray.Origin);
        direction = inverse.TransformDirection(ray.Direction);

        return possible;
    }

    /// <summary>Normals stay upright under uneven scales and mirroring only if the inverse's transpose turns them.</summary>
    private static Vector3 normalToWorld(in Matrix4 inverse, Vector3 normal) =>
        Vector3.Normalize(new Vector3(
            Vector3.Dot(inverse.Column(0).AsVector3(), normal),
            Vector3.Dot(inverse.Column(1).AsVector3(), normal),
            Vector3.Dot(inverse.Column(2).AsVector3(), normal)));

    /// <summary>Solves origin + distance · direction = weights.X · ab + weights.Y · ac, for a triangle seen from the front.</summary>
    private static bool triangle(Vector3 origin, Vector3 direction, Vector3 ab, Vector3 ac, out float distance, out Vector2 weights)
    {
        distance = 0;
        weights = default;
        var normal = Vector3.Cross(ab, ac);
        var facing = -Vector3.Dot(direction, normal);

        if (!(facing > 0))
        {
            return false;
        }

        var across = Vector3.Cross(origin, direction);
        weights = new Vector2(Vector3.Dot(ac, across), -Vector3.Dot(ab, across)) / facing;
        distance = Vector3.Dot(origin, normal) / facing;

        return weights.X >= 0 && weights.Y >= 0 && weights.X + weights.Y <= 1 && distance >= 0;
    }
}
