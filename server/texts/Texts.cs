using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace vantrel.server.texts;

/// <summary>
/// What players read, by language and topic. What has no translation is English. For cards the English words take the place of keys.
/// </summary>
/// <param name="files">By language, topic and key.</param>
/// <param name="cardTexts">What stands on the cards, in English, by key.</param>
internal sealed partial class Texts(
    IReadOnlyDictionary<string, Dictionary<string, Dictionary<string, string>>> files, IReadOnlyDictionary<string, string> cardTexts)
{
    public const string English = "en_US";

    /// <summary>The topic of what stands on the cards.</summary>
    public const string Cards = "cards";

    /// <summary>The topic of what is said in guided matches. Here too the English words take the place of keys.</summary>
    public const string Story = "story";

    private readonly ConcurrentDictionary<string, IReadOnlyDictionary<string, Dictionary<string, string>>> byLanguage = new();

    /// <summary>All texts in a language, by topic. None if it has no folder.</summary>
    /// <param name="language">Named like "en_US".</param>
    public IReadOnlyDictionary<string, Dictionary<string, string>> In(string language) => files.ContainsKey(language)
        ? byLanguage.GetOrAdd(language, translate)
        : new Dictionary<string, Dictionary<string, string>>();

    /// <summary>One text, in English if the language doesn't have it.</summary>
    public string Find(string? language, string topic, string key) =>
        files.GetValueOrDefault(language ?? English)?.GetValueOrDefault(topic)?.GetValueOrDefault(key) ?? files[English][topic][key];

    /// <summary>Cards that are spoken of are called as they are on the table.</summary>
    [GeneratedRegex("(?<=<b>)[^<]+(?=</b>)")]
    private static partial Regex bold();

    private Dictionary<string, Dictionary<string, string>> translate(string language)
    {
        var translated = files[language];
        var topics = files[English].ToDictionary(
            topic => topic.Key,
            topic => topic.Value.ToDictionary(
                text => text.Key,
                text => translated.GetValueOrDefault(topic.Key)?.GetValueOrDefault(topic.Key == Story ? text.Value : text.Key) ?? text.Value));
        var words = new CardWords(translated.GetValueOrDefault(Cards) ?? []);
        topics[Cards] = cardTexts.ToDictionary(text => text.Key, text => print(words.Translate(text.Value)));
        topics[Story] = topics[Story].ToDictionary(text => text.Key, text => print(bold().Replace(text.Value, name => words.Translate(name.Value))));
        return topics;
    }

    /// <summary>Whoever writes cards and scripts types the plain sign, as they do in everything that the server reads.</summary>
    private static string print(string text) => text.Replace('\'', '’');
}
