using vrk.core.settings.config;

namespace vrk.core.localization;

/// <summary>
/// The texts in the content folder, for tools and for scenes that are opened alone: a folder for each language with a file for each
/// topic, and what players read before they sign in. A topic without a file in some language is read in English there.
/// </summary>
public sealed class TextFolder(string contentFolder)
{
    public const string English = "en_US";

    /// <summary>Holds sentences of cards, which go by their English words.</summary>
    private const string cards = "cards";

    private readonly string folder = Path.Combine(contentFolder, "texts");

    /// <summary>All languages, named like "en_US".</summary>
    public string[] Languages => [.. Directory.EnumerateDirectories(folder).Select(static path => Path.GetFileName(path)).Order(StringComparer.Ordinal)];

    /// <summary>Every key that there is.</summary>
    public IReadOnlySet<string> Keys =>
        FilesOf(English).SelectMany(static file => new ConfigFile(file)).Select(static text => text.Key).ToHashSet(StringComparer.OrdinalIgnoreCase);

    public IEnumerable<string> FilesOf(string language) =>
    [
        .. Directory.EnumerateFiles(Path.Combine(contentFolder, "Localization"), $"Strings-{language}-*.txt"),
        .. Directory.EnumerateFiles(Path.Combine(folder, language), "*.txt").Where(static file => Path.GetFileNameWithoutExtension(file) != cards),
    ];
}
