using System.Buffers;
using System.Buffers.Binary;
using System.Text;

namespace vrk.engine.storage;

/// <summary>
/// How a bundle is laid out: a head, the index, then the entries' bytes without gaps in the order of the index. So the
/// sizes alone say where each one lies, they must add up to the length of the file, and none can overlap. All numbers
/// are little-endian.
/// <list type="table">
/// <item><term>head</term><description>the mark, the index's length and its <see cref="Checksum"/></description></item>
/// <item><term>index</term><description>
/// for each entry, in ordinal order of the names: name, stored size, size, checksum of the stored bytes
/// </description></item>
/// </list>
/// </summary>
internal static class BundleIndex
{
    public const int HeadSize = 16;

    /// <summary>
    /// No entry is packed tighter than this, which writer and reader both see to: a small file cannot make us reserve
    /// gigabytes.
    /// </summary>
    public const int TightestPacking = 128;

    private const int smallestEntry = 14;

    private static readonly UTF8Encoding utf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    private static readonly SearchValues<char> forbidden =
        SearchValues.Create([.. Enumerable.Range(0, 0x20).Select(code => (char)code), '\\', ':', '\x7F']);

    private static ReadOnlySpan<byte> mark => "vrkpack1"u8;

    /// <summary>Whether a name is a relative path with forward slashes that stays below where it starts.</summary>
    public static bool IsPlainPath(string name)
    {
        if (name.AsSpan().ContainsAny(forbidden))
        {
            return false;
        }

        foreach (var part in name.AsSpan().Split('/'))
        {
            if (name.AsSpan(part) is "" or "." or "..")
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Makes head and index.</summary>
    public static byte[] Write(IEnumerable<BundleEntry> entries)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes, utf8);
        bytes.Position = HeadSize;

        foreach (var entry in entries)
        {
            writer.Write(entry.Name);
            writer.Write(entry.StoredSize);
            writer.Write(entry.Size);
            writer.Write(entry.StoredChecksum);
        }

        var whole = bytes.ToArray();
        var index = whole.AsSpan(HeadSize);
        mark.CopyTo(whole);
        BinaryPrimitives.WriteInt32LittleEndian(whole.AsSpan(8), index.Length);
        BinaryPrimitives.WriteUInt32LittleEndian(whole.AsSpan(12), Checksum.Of(index));

        return whole;
    }

    /// <summary>Reads the length of the index and its checksum.</summary>
    public static (int Length, uint Checksum) ReadHead(ReadOnlySpan<byte> head, long fileLength)
    {
        if (!head.StartsWith(mark))
        {
            throw new InvalidDataException("it is no bundle");
        }

        var length = BinaryPrimitives.ReadInt32LittleEndian(head[8..]);

        if (length < 0 || length > Math.Min(fileLength - HeadSize, Array.MaxLength))
        {
            throw new InvalidDataException("its index is cut off");
        }

        return (length, BinaryPrimitives.ReadUInt32LittleEndian(head[12..]));
    }

    public static List<BundleEntry> Read(byte[] index, long fileLength)
    {
        using var reader = new BinaryReader(new MemoryStream(index), utf8);
        var entries = new List<BundleEntry>(index.Length / smallestEntry);
        var offset = (long)HeadSize + index.Length;

        while (reader.BaseStream.Position < index.Length)
        {
            var entry = new BundleEntry(reader.ReadString(), offset, reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt32());

            if (!IsPlainPath(entry.Name) || (entries.Count > 0 && string.CompareOrdinal(entries[^1].Name, entry.Name) >= 0))
            {
                throw new InvalidDataException("its index holds a forbidden or repeated name");
            }

            if (entry.StoredSize < 0 || entry.Size < entry.StoredSize
                || entry.Size > Math.Min((long)entry.StoredSize * TightestPacking, Array.MaxLength))
            {
                throw new InvalidDataException("its index holds an impossible size");
            }

            entries.Add(entry);
            offset += entry.StoredSize;
        }

        return offset == fileLength ? entries : throw new InvalidDataException("it is cut off or has something behind its end");
    }
}
