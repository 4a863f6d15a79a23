using System.Buffers;
using System.Globalization;
using System.Text;

namespace vrk.engine.storage;

/// <summary>
/// Bundles that were downloaded, each in a folder of its own, with its checksum beside it. So it shows which version one is
/// of, even if the program ended in the middle of an update. Usable from every thread.
/// </summary>
public sealed class BundleFolder(string path)
{
    /// <summary>How many seconds a bundle is worth keeping that nobody needs.</summary>
    public const long ExpirationDelay = 150 * 24 * 60 * 60;

    private const string version = "00000000000000000000000001000000";
    private const string checksumEnding = ".crc";
    private const int pieceLength = 1 << 16;

    public string Location => path;

    /// <summary>Whether a bundle of this name would have a folder of its own. Names come from servers, and folders are deleted by them.</summary>
    public static bool IsPlainName(string name) =>
        BundleIndex.IsPlainPath(name) && !name.Contains('/') && name[^1] is not ('.' or ' ');

    /// <summary>Where a bundle lies, or would.</summary>
    /// <exception cref="ArgumentException">The name is no plain one.</exception>
    public string FileOf(string name) => Path.Combine(folderOf(name), version, "__data");

    /// <summary>The checksum of the bundle that is there; null if there is no whole one.</summary>
    public uint? ChecksumOf(string name)
    {
        var file = FileOf(name);

        try
        {
            return File.Exists(file) && uint.TryParse(
                File.ReadAllText(file + checksumEnding), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var checksum) ? checksum : null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>
    /// Takes in a bundle, in place of the one of that name. Until it is there whole, that one stays. If its content breaks off, the next try goes on
    /// from there.
    /// </summary>
    /// <param name="name">The bundle's name.</param>
    /// <param name="open">Gives the file from so many bytes on.</param>
    /// <param name="checksum">What its <see cref="Checksum"/> has to be.</param>
    /// <param name="received">Hears of each piece of the file, by its length.</param>
    /// <param name="end">Gives up.</param>
    /// <exception cref="InvalidDataException">The content is not what was expected.</exception>
    public async Task Store(string name, Func<long, Task<Stream>> open, uint checksum, Action<int> received, CancellationToken end)
    {
        var file = Path.GetFullPath(FileOf(name));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var known = AtomicFile.PartOf(file, checksum.ToString("x8", CultureInfo.InvariantCulture));

        // Open until it has its name, so that other programs that take in the same bundle can see whose it is.
        await using (var output = openPart(file, known))
        {
            var part = output.Name;

            try
            {
                var begun = await copy(output, Stream.Null, 0, static _ => { }, end).ConfigureAwait(false);
                await using var content = await open(output.Length).ConfigureAwait(false);

                if (await copy(content, output, begun, received, end).ConfigureAwait(false) != checksum)
                {
                    throw new InvalidDataException($"The checksum of {name} is wrong.");
                }

                output.Flush(flushToDisk: true);
                end.ThrowIfCancellationRequested();

                // In this order the checksum never stands beside another file than its own.
                File.Delete(file + checksumEnding);
                File.Move(part, file, overwrite: true);
            }
            catch (Exception failure) when (failure is InvalidDataException || output.Length == 0 || part != known)
            {
                // Nobody would go on with it.
                File.Delete(part);

                throw;
            }
        }

        AtomicFile.Write(file + checksumEnding, stream => stream.Write(
            Encoding.ASCII.GetBytes(checksum.ToString("x8", CultureInfo.InvariantCulture))));
        AtomicFile.DeleteLeftovers(file);
    }

    /// <summary>Deletes a bundle. If there is none, all is well too.</summary>
    public void Delete(string name) => delete(folderOf(name));

    /// <summary>Deletes all bundles.</summary>
    public void Clear()
    {
        delete(path);
        Directory.CreateDirectory(path);
    }

    /// <summary>What has come of this very file already, or a new part if there is nothing, or another program is at it.</summary>
    private static FileStream openPart(string file, string known)
    {
        try
        {
            // Nobody else can open it. Where names can't be changed otherwise, that has to be allowed.
            return new FileStream(
                known, FileMode.OpenOrCreate, FileAccess.ReadWrite, OperatingSystem.IsWindows() ? FileShare.Delete : FileShare.None, bufferSize: 0);
        }
        catch (IOException)
        {
            return new FileStream(AtomicFile.PartOf(file), FileMode.CreateNew, FileAccess.ReadWrite, FileShare.Delete, bufferSize: 0);
        }
    }

    /// <returns>The checksum of everything so far.</returns>
    private static async Task<uint> copy(Stream content, Stream output, uint checksum, Action<int> received, CancellationToken end)
    {
        var buffer = ArrayPool<byte>.Shared.Rent(pieceLength);

        try
        {
            while (await content.ReadAsync(buffer, end).ConfigureAwait(false) is > 0 and var count)
            {
                checksum = Checksum.Continue(checksum, buffer.AsSpan(0, count));
                await write(buffer.AsMemory(0, count)).ConfigureAwait(false);
                received(count);
            }

            return checksum;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }

        async Task write(ReadOnlyMemory<byte> piece)
        {
            try
            {
                await output.WriteAsync(piece, end).ConfigureAwait(false);
            }
            catch (IOException)
            {
                // The disk is full, and others need the room to keep what players do.
                output.SetLength(0);

                throw;
            }
        }
    }

    private static void delete(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException && !Directory.Exists(folder))
        {
        }
    }

    private string folderOf(string name) =>
        IsPlainName(name) ? Path.Combine(path, name) : throw new ArgumentException($"\"{name}\" is no plain name of a bundle.", nameof(name));
}
