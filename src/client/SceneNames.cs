/*
 * Reads the scene names from the content folder's files on every call, and matches what was typed
 * against them.
 */
using vrk.engine.content;

namespace vantrel.client;

/// <summary>The scenes that can be opened alone. Their folder may be left out: "Options" means "test/Options".</summary>
internal static class SceneNames
{
    public static string[] All
    {
        get
        {
            var folder = Path.Combine(Folders.Content, "scenes");
            // A file test/Options.xml becomes "test/Options". The ordinal sort makes the order the
            // same everywhere, and Find takes the first match in it.
            return
            [
                .. Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
                    .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
                    .Order(StringComparer.Ordinal),
            ];
        }
    }

    /// <exception cref="UsageException">There is none that could be meant.</exception>
    public static string Find(string wanted)
    {
        var all = All;

        // Exact case goes through full and short names before case is ignored, so "options" finds
        // "test/Options" only in the second round.
        return find(StringComparison.Ordinal) ?? find(StringComparison.OrdinalIgnoreCase)
            ?? throw new UsageException($"There is no scene \"{wanted}\"."
                + (Nearest.Hint(wanted, all.Concat(all.Select(shortName))) is { Length: > 0 } hint ? hint : " \"./shot\" alone lists them."));

        string? find(StringComparison comparison) =>
            Array.Find(all, name => name.Equals(wanted, comparison)) ?? Array.Find(all, name => shortName(name).Equals(wanted, comparison));
    }

    /// <summary>
    /// Without a slash LastIndexOf gives -1, so the slice starts at 0 and keeps the whole name.
    /// </summary>
    private static string shortName(string scene) => scene[(scene.LastIndexOf('/') + 1)..];
}
