namespace vantrel.client;

/// <summary>Where the program keeps and finds its files unless it is told otherwise.</summary>
internal static class Folders
{
    /// <summary>The player's data: the system's place for it, below the player's own folder.</summary>
    public static string Data => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "vantrel");

    /// <summary>The files that ship with the program: beside it, or above it while it is being developed.</summary>
    public static string Content
    {
        get
        {
            for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            {
                var content = Path.Combine(folder.FullName, "content");

                if (Directory.Exists(content))
                {
                    return content;
                }
            }

            throw new UsageException("The folder \"content\" is missing beside the program.");
        }
    }
}
