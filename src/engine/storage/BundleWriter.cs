using System.IO.Compression;

namespace vrk.engine.storage;

/// <summary>
/// Makes a <see cref="BundleArchive"/>. The same entries give the same bytes, in whatever order they are added.
/// </summary>
public sealed class BundleWriter
{
    private const int packingQuality = 9;
    private const int smallestWindow = 10;
    private const int largestWindow = 22;

    private readonly SortedDictionary<string, (byte[] Content, byte[] Stored)> entries = new(StringComparer.Ordinal);

    /// <param name="name">A relative path with forward slashes.</param>
    /// <param name="content">Kept until the bundle is written, so it must not change.</param>
    /// <param name="pack">
    /// Whether to make it smaller if that saves an eighth. Reading gets slower; of no use for pictures and sounds,
    /// which are packed already.
    /// </param>
    public void Add(string name, byte[] content, bool pack = false)
    {
        if (!BundleIndex.IsPlainPath(name))
        {
            throw new ArgumentException($"\"{name}\" is no relative path with forward slashes.", nameof(name));
        }

        if (!entries.TryAdd(name, (content, pack ? packed(content) : content)))
        {
            throw new ArgumentException($"\"{name}\" is in the bundle already.", nameof(name));
        }
    }

    /// <summary>Writes the bundle whole, or leaves what was there.</summary>
    public void Write(string path) => AtomicFile.Write(path, stream =>
    {
        stream.Write(BundleIndex.Write(entries.Select(entry => new BundleEntry(
            entry.Key, 0, entry.Value.Stored.Length, entry.Value.Content.Length, Checksum.Of(entry.Value.Stored)))));

        foreach (var (_, stored) in entries.Values)
        {
            stream.Write(stored);
        }
    });

    private static byte[] packed(byte[] content)
    {
        var smaller = new byte[content.Length - content.Length / 8];

        // To make room for more than there is takes far longer than to pack a small file.
        var window = Math.Clamp(BitOperations.Log2((uint)content.Length) + 1, smallestWindow, largestWindow);

        return BrotliEncoder.TryCompress(content, smaller, out var length, packingQuality, window)
            && length < content.Length
            && content.Length <= (long)length * BundleIndex.TightestPacking
                ? smaller[..length]
                : content;
    }
}
