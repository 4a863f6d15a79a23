namespace vrk.engine.storage;

/// <summary>
/// Replaces files whole: whoever reads one finds the old content or the new, never a part, whatever ends the program
/// or the power.
/// </summary>
public static class AtomicFile
{
    private const string unfinished = ".unfinished";

    /// <summary>
    /// Writes a file, and its folder if need be. When <paramref name="write"/> or the disk fails, the exception comes
    /// through and the file stays as it was.
    /// </summary>
    /// <param name="secret">Only the user who runs the program may read the file.</param>
    /// <param name="previous">Where the content that is replaced is kept.</param>
    /// <param name="lasting">Off for what can be made again: then nobody waits for the disk, but a cut of the power can damage the file.</param>
    public static void Write(string path, Action<Stream> write, bool secret = false, string? previous = null, bool lasting = true)
    {
        path = Path.GetFullPath(path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var part = PartOf(path);

        try
        {
            using (var stream = new FileStream(part, options(secret)))
            {
                write(stream);

                // Without this the new name can reach the disk before the content does.
                stream.Flush(flushToDisk: lasting);

                if (previous is null || !File.Exists(path))
                {
                    // Open until it has its name, so that no other program takes it for a leftover.
                    File.Move(part, path, overwrite: true);
                    return;
                }
            }

            File.Replace(part, path, previous);
        }
        catch
        {
            File.Delete(part);

            throw;
        }
    }

    /// <summary>
    /// Removes what writing this file left behind when the program was ended in the middle of it. What another program is
    /// writing stays, and what cannot be removed does no harm.
    /// </summary>
    public static void DeleteLeftovers(string path)
    {
        path = Path.GetFullPath(path);

        try
        {
            foreach (var leftover in Directory.EnumerateFiles(Path.GetDirectoryName(path)!, $"{Path.GetFileName(path)}.*{unfinished}"))
            {
                deleteUnlessOpen(leftover);
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
        }
    }

    /// <summary>Where a file is written before it takes its place.</summary>
    /// <param name="name">Tells it from others; null for a new one.</param>
    internal static string PartOf(string path, string? name = null) => $"{path}.{name ?? $"{Guid.NewGuid():N}"}{unfinished}";

    private static void deleteUnlessOpen(string path)
    {
        try
        {
            // An empty one may have been made this very moment, by another program that has yet to lock it.
            if (new FileInfo(path).Length > 0)
            {
                // Nobody else can have it open then. Deleting alone would not ask, outside of Windows.
                new FileStream(path, FileMode.Open, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose).Dispose();
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
        }
    }

    private static FileStreamOptions options(bool secret)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, Share = FileShare.Delete };

        // Elsewhere the folder of the user's data is private by itself.
        if (secret && !OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        return options;
    }
}
