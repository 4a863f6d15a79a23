using System.Runtime.CompilerServices;

namespace vrk.testing;

/// <summary>Where the files of the project are while its tests run.</summary>
public static class Repository
{
    public static string Root { get; } = root();

    /// <summary>The content that ships with the game.</summary>
    public static string Content => Path.Combine(Root, "content");

    private static string root([CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", ".."));
}
