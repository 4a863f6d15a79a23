namespace vantrel.server.storage;

/// <summary>Files that only their owner may read.</summary>
internal static class PrivateFile
{
    /// <param name="path">The file.</param>
    /// <param name="mode">What becomes of one that is there.</param>
    public static FileStream Write(string path, FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write };

        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        return new FileStream(path, options);
    }
}
