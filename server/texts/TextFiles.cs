using System.Reflection;

namespace vantrel.server.texts;

/// <summary>
/// What players read: a folder for each language with a file for each topic, in lines like "key = text". What has no
/// translation is English. For cards the English words take the place of keys.
/// </summary>
internal static class TextFiles
{
    private const string english = "en_US";
    private const string cards = "cards";

    /// <summary>By language and topic.</summary>
    private static readonly Dictionary<string, Dictionary<string, Dictionary<string, string>>> files = readAll();

    /// <summary>All texts in a language, by topic. None if it has no folder.</summary>
    /// <param name="language">Named like "en_US".</param>
    /// <param name="cardTexts">What stands on the cards, in English.</param>
    public static Dictionary<string, Dictionary<string, string>> In(string language, IReadOnlyDictionary<string, string> cardTexts)
    {
        if (!files.TryGetValue(language, out var translated))
        {
            return [];
        }

        var topics = files[english].ToDictionary(topic => topic.Key, topic => translate(topic.Value, translated.GetValueOrDefault(topic.Key)));
        topics[cards] = Translate(language, cardTexts);
        return topics;
    }

    /// <summary>One text, in English if the language doesn't have it.</summary>
    public static string Find(string? language, string topic, string key) =>
        files.GetValueOrDefault(language ?? english)?.GetValueOrDefault(topic)?.GetValueOrDefault(key) ?? files[english][topic][key];

    /// <summary>What cards say in a language, as far as it has words for them.</summary>
    public static Dictionary<string, string> Translate(string language, IReadOnlyDictionary<string, string> cardTexts)
    {
        var words = new CardWords(files.GetValueOrDefault(language)?.GetValueOrDefault(cards) ?? []);
        return cardTexts.ToDictionary(text => text.Key, text => words.Translate(text.Value));
    }

    private static Dictionary<string, string> translate(IReadOnlyDictionary<string, string> texts, Dictionary<string, string>? translated) =>
        texts.ToDictionary(text => text.Key, text => translated?.GetValueOrDefault(text.Key) ?? text.Value);

    private static Dictionary<string, Dictionary<string, Dictionary<string, string>>> readAll()
    {
        var assembly = Assembly.GetExecutingAssembly();

        return assembly.GetManifestResourceNames()
            .Select(name => (Name: name, Path: name.Replace('\\', '/').Split('/')))
            .Where(file => file.Path[0] == "texts")
            .GroupBy(file => file.Path[1])
            .ToDictionary(
                language => language.Key,
                language => language.ToDictionary(
                    file => Path.GetFileNameWithoutExtension(file.Path[2]),
                    file =>
                    {
                        using var reader = new StreamReader(assembly.GetManifestResourceStream(file.Name)!);
                        return read(reader.ReadToEnd());
                    }));
    }

    private static Dictionary<string, string> read(string file) => file.Split('\n')
        .Where(line => !line.StartsWith('#') && line.Contains('='))
        .ToDictionary(line => line[..line.IndexOf('=')].Trim(), line => line[(line.IndexOf('=') + 1)..].Trim());
}
