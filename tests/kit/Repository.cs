using System.Runtime.CompilerServices;

namespace vrk.testing;

/// <summary>Where the files of the project are while its tests run.</summary>
public static class Repository
{
    public static string Root { get; } = root();

    /// <summary>The content that ships with the game.</summary>
    public static string Content => Path.Combine(Root, "content");

    /// <summary>That content in bundles, as a content host offers it.</summary>
    public static string PackedContent => Path.Combine(Root, "artifacts", "host");

    private static string root([CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", ".."));
}
