/*
 * Joins the bytes of separate fields in one array, of which only the first length bytes count.
 */
namespace vrk.protocol;

/// <summary>Fields as they arrived, one after the other.</summary>
internal sealed class UnknownFields
{
    private byte[] bytes = [];
    private int length;

    public ReadOnlySpan<byte> Bytes => bytes.AsSpan(0, length);

    public void Add(ReadOnlySpan<byte> field)
    {
        if (bytes.Length - length < field.Length)
        {
            // Growing to twice the used length keeps copies rare.
            Array.Resize(ref bytes, Math.Max(length + field.Length, length * 2));
        }

        field.CopyTo(bytes.AsSpan(length));
        length += field.Length;
    }
}
