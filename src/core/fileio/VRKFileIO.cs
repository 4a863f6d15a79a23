namespace vrk.core.fileio;

/// <summary>File operations that refuse bad arguments before they touch anything. Where that makes no difference the system's own do as well.</summary>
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
