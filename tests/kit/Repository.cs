using System.Runtime.CompilerServices;

namespace vrk.testing;

/// <summary>Where the files of the project are while its tests run.</summary>
public static class Repository
{
    public static string Root { get; } = root();

    private static string root([CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", ".."));
}
