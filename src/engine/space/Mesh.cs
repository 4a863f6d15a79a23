namespace vrk.engine.space;

/// <summary>
/// A surface of triangles that never changes. Three indices make a triangle; its front is the side from which they
/// run clockwise.
/// </summary>
public sealed class Mesh
{
    private readonly Vector3[] vertices;
    private readonly int[] triangles;
    private readonly Vector2[] uvs;
    private readonly Vector3[] normals;

    /// <param name="uvs">A picture point for each vertex, from (0, 0) at the lower left; or none.</param>
    /// <param name="normals">A direction for each vertex; or none.</param>
    public Mesh(
        ReadOnlySpan<Vector3> vertices,
        ReadOnlySpan<int> triangles,
        ReadOnlySpan<Vector2> uvs = default,
        ReadOnlySpan<Vector3> normals = default)
    {
        if (triangles.Length % 3 != 0)
        {
            throw new ArgumentException($"Triangles take three indices each, {triangles.Length} cannot be shared out.", nameof(triangles));
        }

        foreach (var index in triangles)
        {
            if ((uint)index >= (uint)vertices.Length)
            {
                throw new ArgumentException($"A triangle names vertex {index}, but there are {vertices.Length}.", nameof(triangles));
            }
        }

        requireOneEach(uvs.Length, vertices.Length, nameof(uvs));
        requireOneEach(normals.Length, vertices.Length, nameof(normals));

        this.vertices = vertices.ToArray();
        this.triangles = triangles.ToArray();
        this.uvs = uvs.ToArray();
        this.normals = normals.ToArray();
        Bounds = Bounds.Around(vertices);
    }

    /// <summary>For people who read logs.</summary>
    public string Name { get; init; } = "";

    public ReadOnlySpan<Vector3> Vertices => vertices;

    public ReadOnlySpan<int> Triangles => triangles;

    public ReadOnlySpan<Vector2> Uvs => uvs;

    public ReadOnlySpan<Vector3> Normals => normals;

    public Bounds Bounds { get; }

    private static void requireOneEach(int count, int vertices, string name)
    {
        if (count != 0 && count != vertices)
        {
            throw new ArgumentException($"There must be one for each of the {vertices} vertices or none, not {count}.", name);
        }
    }
}
