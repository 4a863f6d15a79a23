namespace vantrel.client;

/// <summary>Where the program keeps and finds its files unless it is told otherwise.</summary>
internal static class Folders
{
    /// <summary>The player's data: the system's place for it, below the player's own folder.</summary>
    public static string Data => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "vantrel");

    /// <summary>The files that ship with the program.</summary>
    public static string Content => find("content") ?? throw new UsageException("The folder \"content\" is missing beside the program.");

    /// <summary>The packed content that the server inside the program offers for download; null if none was made.</summary>
    public static string? Host => Path.Combine(AppContext.BaseDirectory, "packed") is var shipped && Directory.Exists(shipped)
        ? shipped
        : find("artifacts/host");

    /// <summary>The program that packs it anew, where the game is being developed.</summary>
    public static string? Packer => find("tools/content/bin") is { } built
        ? Directory.EnumerateFiles(built, "vantrel.tools.dll", SearchOption.AllDirectories).MaxBy(File.GetLastWriteTimeUtc)
        : null;

    /// <summary>Looks beside the program, and above it where it is being developed.</summary>
    private static string? find(string name)
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var found = Path.Combine(folder.FullName, name);

            if (Directory.Exists(found))
            {
                return found;
            }
        }

        return null;
    }
}
