namespace vrk.core.fileio;

/// <summary>The one door to the file system. Its operations check their arguments first, and block until they are done.</summary>
public static partial class VRKFileIO
{
    private static void refuseEmpty(string? path)
    {
        if (string.IsNullOrEmpty(path))
        {
            throw new ArgumentException($"path : {path}");
        }
    }
}
