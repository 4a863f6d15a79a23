/*
 * Reads named entries out of one bundle through a single file handle that stays open until
 * Dispose. The constructor loads the index, compares its checksum and builds a dictionary from
 * name to entry. TryRead looks a name up there and takes the plain or the Brotli path, and both
 * get their bytes through readStored and fill. Reads pass their own offset, so threads share no
 * file position; after construction only the entries' Checked flags change.
 */
using System.Buffers;
using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;
using System.IO.Compression;
using Microsoft.Win32.SafeHandles;

namespace vrk.engine.storage;

/// <summary>
/// A file that holds many named ones. Opening reads only its index. Several threads may read at once. An entry is
/// checked against its checksum when it is read for the first time.
/// </summary>
public sealed class BundleArchive : IDisposable
{
    /// <summary>
    /// 262,144 bytes: an entry of 600,000 stored bytes is read in pieces of 262,144, 262,144 and
    /// 75,712.
    /// </summary>
    private const int pieceSize = 1 << 18;

    private readonly string path;
    private readonly SafeFileHandle file;
    private readonly Dictionary<string, BundleEntry> entries;

    /// <exception cref="BundleException">The file cannot be opened, is damaged or is no bundle.</exception>
    public BundleArchive(string path)
    {
        this.path = path;

        try
        {
            // Sharing deletion lets the file be renamed or deleted while this handle goes on
            // reading it.
            file = File.OpenHandle(path, share: FileShare.Read | FileShare.Delete);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new BundleException($"The bundle \"{path}\" cannot be opened: {failure.Message}", failure);
        }

        try
        {
            var index = readIndex();
            // Throws ArgumentException when two entries have the same name, which the catch below
            // reports as a damaged index.
            entries = index.ToDictionary(entry => entry.Name);
            Names = [.. index.Select(entry => entry.Name)];
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or FormatException or ArgumentException)
        {
            // A constructor that throws leaves the caller nothing to dispose, so the handle has to
            // be closed here.
            file.Dispose();

            throw unreadable(failure is InvalidDataException ? failure.Message : "its index is damaged", failure);
        }
    }

    /// <summary>The relative paths of all entries, in ordinal order.</summary>
    public ImmutableArray<string> Names { get; }

    /// <summary>Reads an entry whole. False when there is none of this name.</summary>
    /// <exception cref="BundleException">The entry is damaged.</exception>
    public bool TryRead(string name, [NotNullWhen(true)] out byte[]? content)
    {
        // An empty entry counts as plain, since 0 is not less than 0, and gives an empty array
        // rather than null.
        content = entries.TryGetValue(name, out var entry) ? entry.Packed ? readPacked(entry) : readPlain(entry) : null;

        return content is not null;
    }

    public void Dispose() => file.Dispose();

    private List<BundleEntry> readIndex()
    {
        var length = RandomAccess.GetLength(file);
        Span<byte> head = stackalloc byte[BundleIndex.HeadSize];
        fill(head, 0);
        var (indexLength, checksum) = BundleIndex.ReadHead(head, length);
        var index = new byte[indexLength];
        fill(index, BundleIndex.HeadSize);

        // Compared before parsing, so that the entries are only built from bytes that match the
        // head's checksum.
        return Checksum.Of(index) == checksum
            ? BundleIndex.Read(index, length)
            : throw new InvalidDataException("its index is damaged");
    }

    private byte[] readPlain(BundleEntry entry)
    {
        var content = GC.AllocateUninitializedArray<byte>(entry.Size);
        readStored(entry, content);

        return content;
    }

    private byte[] readPacked(BundleEntry entry)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(entry.StoredSize);

        try
        {
            // The pool may rent out a longer array than asked for; its surplus must not reach the
            // decoder.
            var stored = buffer.AsSpan(0, entry.StoredSize);
            readStored(entry, stored);
            var content = GC.AllocateUninitializedArray<byte>(entry.Size);

            // Content that unpacks without error but too short, say 990 bytes where Size is 1000,
            // is refused by the length comparison.
            return BrotliDecoder.TryDecompress(stored, content, out var length) && length == content.Length
                ? content
                : throw unreadable($"\"{entry.Name}\" does not unpack");
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    private void readStored(BundleEntry entry, Span<byte> stored)
    {
        // Read once, before the loop: if another thread sets the flag midway, this checksum still
        // covers all pieces.
        var check = !entry.Checked;
        var checksum = 0u;

        // Piece by piece, so that what is checked still lies in the processor's cache.
        for (var done = 0; done < stored.Length; done += pieceSize)
        {
            var piece = stored[done..Math.Min(done + pieceSize, stored.Length)];

            try
            {
                fill(piece, entry.Offset + done);
            }
            catch (IOException failure)
            {
                throw unreadable($"\"{entry.Name}\" cannot be read: {failure.Message}", failure);
            }

            checksum = check ? Checksum.Continue(checksum, piece) : 0;
        }

        if (check && checksum != entry.StoredChecksum)
        {
            throw unreadable($"\"{entry.Name}\" is damaged");
        }

        // Not reached after a mismatch, so a damaged entry is checked again at the next attempt.
        entry.Checked = true;
    }

    private void fill(Span<byte> buffer, long offset)
    {
        while (!buffer.IsEmpty)
        {
            // May return fewer bytes than asked for, hence the loop.
            var count = RandomAccess.Read(file, buffer, offset);

            // Zero means the end of the file; without the exception the loop would never finish.
            if (count == 0)
            {
                throw new EndOfStreamException("The file is shorter than it was.");
            }

            buffer = buffer[count..];
            offset += count;
        }
    }

    private BundleException unreadable(string reason, Exception? cause = null) =>
        new($"The bundle \"{path}\" cannot be read: {reason}.", cause);
}
