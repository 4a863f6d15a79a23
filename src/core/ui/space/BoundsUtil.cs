namespace vrk.core.ui.space;

public static class BoundsUtil
{
    /// <summary>Where to put a box so that it lies on one side of the origin, or around it.</summary>
    /// <param name="bounds">The box, in the space of the object that is to be put there.</param>
    /// <param name="direction">For each axis 1, −1 or 0.</param>
    public static Vector3 localPositionRelativeToAnchor(Bounds bounds, Vector3 direction) =>
        (bounds.Size * direction * 0.5f) - bounds.Center;

    /// <inheritdoc cref="localPositionRelativeToAnchor"/>
    public static Vector3 LocalPositionRelativeToAnchor(Bounds bounds, Direction direction) =>
        localPositionRelativeToAnchor(bounds, new Vector3(direction.ToScaler(), 0, 0));

    /// <inheritdoc cref="localPositionRelativeToAnchor"/>
    public static Vector3 LocalPositionRelativeToAnchor(Bounds bounds, Direction2 direction) =>
        localPositionRelativeToAnchor(bounds, new Vector3(direction.ToScaler(), 0));

    /// <inheritdoc cref="localPositionRelativeToAnchor"/>
    public static Vector3 LocalPositionRelativeToAnchor(Bounds bounds, Direction3 direction) =>
        localPositionRelativeToAnchor(bounds, direction.ToScaler());

    /// <summary>The box between where two opposite corners come to lie. A rotated box may reach beyond it.</summary>
    public static Bounds LocalToGlobalBounds(GlobalTransform transform, Bounds bounds)
    {
        var a = transform.TransformPoint(bounds.Min);
        var b = transform.TransformPoint(bounds.Max);
        return Bounds.FromSize((a + b) / 2, Vector3.Abs(b - a));
    }

    /// <inheritdoc cref="LocalToGlobalBounds(GlobalTransform,Bounds)"/>
    public static Bounds LocalToGlobalBounds(MonoBounds component) =>
        LocalToGlobalBounds(new GlobalTransform(component.Transform), component.Bounds);

    /// <summary>The corners on the plane of x and y, from the lower left one clockwise.</summary>
    public static void GetCorners2D(Bounds bounds, Vector2[] corners)
    {
        var (min, max) = (bounds.Min, bounds.Max);
        corners[0] = new Vector2(min.X, min.Y);
        corners[1] = new Vector2(min.X, max.Y);
        corners[2] = new Vector2(max.X, max.Y);
        corners[3] = new Vector2(max.X, min.Y);
    }

    /// <inheritdoc cref="GetCorners2D(Bounds,Vector2[])"/>
    public static Vector2[] GetCorners2D(Bounds bounds)
    {
        var corners = new Vector2[4];
        GetCorners2D(bounds, corners);
        return corners;
    }

    /// <inheritdoc cref="GetCorners2D(Bounds,Vector2[])"/>
    public static void GetCorners(Bounds bounds, Vector2[] corners) => GetCorners2D(bounds, corners);

    /// <inheritdoc cref="GetCorners2D(Bounds,Vector2[])"/>
    public static Vector2[] GetCorners(Bounds bounds) => GetCorners2D(bounds);

    /// <summary>All eight corners; the first two are the lowest and the highest.</summary>
    public static void GetCorners3D(Bounds bounds, Span<Vector3> corners)
    {
        var (min, max) = (bounds.Min, bounds.Max);
        corners[0] = min;
        corners[1] = max;
        corners[2] = min with { Z = max.Z };
        corners[3] = min with { Y = max.Y };
        corners[4] = min with { X = max.X };
        corners[5] = max with { X = min.X };
        corners[6] = max with { Y = min.Y };
        corners[7] = max with { Z = min.Z };
    }

    /// <inheritdoc cref="GetCorners3D(Bounds,Span{Vector3})"/>
    public static Vector3[] GetCorners3D(Bounds bounds)
    {
        var corners = new Vector3[8];
        GetCorners3D(bounds, corners);
        return corners;
    }

    /// <summary>Takes boxes for equal that differ by no more than calculating with them may have caused.</summary>
    public sealed class BoundsComparer : IEqualityComparer<Bounds>
    {
        public static readonly BoundsComparer Default = new();

        public bool Equals(Bounds x, Bounds y) =>
            VectorUtil.AreEqual(x.Center, y.Center) && VectorUtil.AreEqual(x.Extents, y.Extents);

        public int GetHashCode(Bounds bounds) => bounds.GetHashCode();
    }
}
