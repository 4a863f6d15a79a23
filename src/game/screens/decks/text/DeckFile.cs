using vrk.core.archetypes;

namespace vantrel.decks.text;

/// <summary>Files with decks: the identifier of a card in each line, for a single copy.</summary>
public static class DeckFile
{
    /// <summary>The files of a folder and of those in it.</summary>
    public static IReadOnlyList<string> GetDeckList(string folder) =>
        Directory.Exists(folder) ? [.. Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal)] : [];

    public static ArchetypeID[] Load(string file) => [.. File.ReadAllLines(file).Select((line, i) => Guid.TryParse(line.Trim(), out var id)
        ? new ArchetypeID(id)
        : throw new FormatException($"Could not parse line{i + 1} from {file}"))];
}
