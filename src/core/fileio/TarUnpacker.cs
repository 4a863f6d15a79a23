using System.Text;

namespace vrk.core.fileio;

/// <summary>
/// Unpacks a TAR archive entry by entry. Of each header only name and size count: special entries become plain files.
/// What was written before a failure stays.
/// </summary>
public sealed class TarUnpacker : IDisposable
{
    private const int blockSize = 512;

    private readonly string directory;
    private readonly FileStream archive;
    private readonly byte[] header = new byte[blockSize];

    /// <summary>Opens the archive, and makes the directory if it is missing.</summary>
    public TarUnpacker(string archivePath, string destinationDirectory)
    {
        directory = Directory.CreateDirectory(destinationDirectory).FullName;
        archive = File.OpenRead(archivePath);
    }

    /// <returns>False when there was no entry left.</returns>
    public bool UnpackNext()
    {
        if (!readHeader())
        {
            return false;
        }

        var nameEnd = header.AsSpan(0, 100).IndexOf((byte)0);
        var name = Encoding.ASCII.GetString(header, 0, nameEnd < 0 ? 100 : nameEnd);
        var path = pathOf(name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var size = sizeIn(header.AsSpan(124, 11));

        if (size > 0)
        {
            unpack(path, name, size);
        }

        return true;
    }

    public void Dispose() => archive.Dispose();

    /// <summary>Each ASCII digit stands for three bits.</summary>
    private static int sizeIn(ReadOnlySpan<byte> digits)
    {
        var size = 0L;

        foreach (var digit in digits)
        {
            if (digit is < (byte)'0' or > (byte)'7')
            {
                throw new FormatException("The size of an archive entry is not written in octal digits.");
            }

            size = size * 8 + digit - '0';
        }

        return checked((int)size);
    }

    private bool readHeader()
    {
        do
        {
            // Content is padded to whole blocks.
            archive.Position = (archive.Position + blockSize - 1) / blockSize * blockSize;
            var read = archive.ReadAtLeast(header, blockSize, throwOnEndOfStream: false);

            if (read == 0)
            {
                return false;
            }

            if (read < blockSize && header[0] != 0)
            {
                throw new EndOfStreamException("The archive ends within a header.");
            }
        }
        while (header[0] == 0);

        return true;
    }

    /// <summary>Archives come from elsewhere: a name must not lead out of the directory.</summary>
    private string pathOf(string name)
    {
        var path = Path.GetFullPath(directory + "/" + name);

        return (path + "/").StartsWith(Path.TrimEndingDirectorySeparator(directory) + "/", StringComparison.Ordinal)
            ? path
            : throw new InvalidDataException($"The archive entry {name} lies outside the directory.");
    }

    private void unpack(string path, string name, int size)
    {
        if (archive.Length - archive.Position < size)
        {
            throw new EndOfStreamException($"The archive ends within {name}.");
        }

        using var file = File.Create(path);
        var buffer = new byte[Math.Min(size, 81920)];

        while (size > 0)
        {
            var part = buffer.AsSpan(0, Math.Min(size, buffer.Length));
            archive.ReadExactly(part);
            file.Write(part);
            size -= part.Length;
        }
    }
}
