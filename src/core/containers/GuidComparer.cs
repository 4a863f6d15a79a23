using System.Runtime.InteropServices;

namespace vrk.core.containers;

/// <summary>Equality, hash and order of GUIDs in one object. The order goes field by field, each as an unsigned number.</summary>
public class GuidComparer : IEqualityComparer<Guid>, IComparer<Guid>
{
    public static GuidComparer Comparer { get; } = new();

    public virtual bool Equals(Guid x, Guid y) => x == y;

    public virtual int GetHashCode(Guid obj)
    {
        var bytes = MemoryMarshal.AsBytes(new ReadOnlySpan<Guid>(in obj));
        var a = MemoryMarshal.Read<int>(bytes);
        var b = MemoryMarshal.Read<ushort>(bytes[4..]);
        var c = MemoryMarshal.Read<ushort>(bytes[6..]);
        return a ^ (b << 16 | c) ^ (bytes[10] << 24 | bytes[15]);
    }

    public virtual int Compare(Guid x, Guid y) => x.CompareTo(y);
}
