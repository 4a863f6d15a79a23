namespace vrk.engine.space;

/// <summary>
/// Where a ray meets a shape. <see cref="Normal"/> has the length 1 and points out of the shape; <see cref="Uv"/> is
/// the picture point of a mesh, zero for other shapes.
/// </summary>
public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, Vector2 Uv = default);
