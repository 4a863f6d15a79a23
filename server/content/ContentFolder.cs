namespace vantrel.server.content;

/// <summary>Where content files lie.</summary>
internal static class ContentFolder
{
    /// <summary>Other folders are called "content" too.</summary>
    private const string mark = "cards/words.txt";

    private static readonly Lazy<string> shipped = new(find);

    /// <summary>Beside the program, or above it where it is being developed.</summary>
    /// <exception cref="FileNotFoundException">There is none.</exception>
    public static string Shipped => shipped.Value;

    /// <summary>The texts of all files that the server reads, by their paths in the folder.</summary>
    public static Dictionary<string, string> Read(string folder) => ContentReader.All
        .SelectMany(reader => reader.Path is { } path ? filesAt(Path.Combine(folder, path)) : [])
        .Distinct()
        .ToDictionary(file => Path.GetRelativePath(folder, file).Replace('\\', '/'), File.ReadAllText);

    private static IEnumerable<string> filesAt(string path) =>
        Directory.Exists(path) ? Directory.EnumerateFiles(path, "*.txt", SearchOption.AllDirectories)
        : File.Exists(path) ? [path]
        : [];

    private static string find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var found = Path.Combine(folder.FullName, "content");

            if (File.Exists(Path.Combine(found, mark)))
            {
                return found;
            }
        }

        throw new FileNotFoundException("The folder \"content\" is missing beside the program.");
    }
}
