using System.Globalization;
using System.Text;

namespace vrk.core.util;

/// <summary>Makes flat rectangles to show pictures on in the world.</summary>
public static class MeshUtils
{
    public static Mesh CreateUnitQuad() => CreateQuad(1, 1);

    /// <summary>A rectangle on the plane of x and y around the origin, which shows a picture once.</summary>
    public static Mesh CreateQuad(float width, float height)
    {
        var (x, y) = (width / 2, height / 2);

        // Of a size below zero one sees the other side.
        var normal = new Vector3(0, 0, -MathF.Sign(width * height));

        return new Mesh(
            [new(-x, -y, 0), new(-x, y, 0), new(x, -y, 0), new(x, y, 0)],
            [3, 2, 1, 0, 1, 2],
            [new(0, 0), new(0, 1), new(1, 0), new(1, 1)],
            [normal, normal, normal, normal])
        {
            Name = width == 1 && height == 1 ? "UnitQuad" : string.Create(CultureInfo.InvariantCulture, $"Quad ({width},{height})"),
        };
    }

    /// <summary>Writes all numbers of a mesh to the log, as one entry.</summary>
    public static void OutputMesh(Mesh mesh)
    {
        var text = new StringBuilder("Verts {\n");
        append(text, "\t", mesh.Vertices);
        text.Append("UVs {\n");
        append(text, "", mesh.Uvs);
        text.Append("} Tris {\n");
        append(text, "", mesh.Triangles);
        text.Append("} Normals {\n");
        append(text, "", mesh.Normals);
        Log.Info(text.Append('}').ToString());
    }

    private static void append<T>(StringBuilder text, string indent, ReadOnlySpan<T> values)
    {
        foreach (var value in values)
        {
            text.Append(indent).Append(CultureInfo.InvariantCulture, $"{value}").Append('\n');
        }
    }
}
