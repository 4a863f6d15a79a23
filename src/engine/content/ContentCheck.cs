using vrk.engine.host;

namespace vrk.engine.content;

/// <summary>
/// Loads every content file as a game would, and collects all that is wrong.
/// </summary>
public static class ContentCheck
{
    /// <param name="contentFolder">All of its files are read.</param>
    /// <param name="knownTexts">The keys that files may name; null for any.</param>
    public static List<ContentFault> Run(string contentFolder, IReadOnlySet<string>? knownTexts = null)
    {
        var faults = new List<ContentFault>();
        var dataFolder = Directory.CreateTempSubdirectory("content-check-").FullName;

        try
        {
            using var game = new Engine(new HeadlessHost(dataFolder, contentFolder));
            var file = "";
            game.Resources.FaultFound = faults.Add;
            game.Resources.KnownTexts = knownTexts;
            game.Journal.Written += entry =>
            {
                if (entry.Level is LogLevel.Error or LogLevel.Exception or LogLevel.Assert)
                {
                    faults.Add(new ContentFault(file, 0, entry.Message));
                }
            };

            foreach (var path in new FolderSource(contentFolder).Paths.Order(StringComparer.Ordinal))
            {
                file = path;
                game.Resources.Check(path);
            }
        }
        finally
        {
            Directory.Delete(dataFolder, recursive: true);
        }

        // Faults in a template turn up when the first file that uses it is read.
        return [.. faults.OrderBy(fault => fault.File, StringComparer.Ordinal).ThenBy(fault => fault.Line)];
    }
}
