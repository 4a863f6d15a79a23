/*
 * Checks the text files of the content against each other and against the scenes. One method reads
 * a language into a dictionary, another reduces a text to its placeholders and marks. English is
 * the measure: other languages need its keys and marks, and keys used in XML files must exist in
 * it. The real content is read, so a change there alone can make these tests fail.
 */
using System.Text.RegularExpressions;
using vrk.testing;

namespace vantrel.tests.content;

/// <summary>The files of texts in all languages.</summary>
public sealed partial class TextFilesTests
{
    private static readonly Dictionary<string, string> english = read("en_US");

    public static TheoryData<string> Languages => [.. Directory.EnumerateDirectories(Path.Combine(Repository.Content, "texts")).Select(folder => Path.GetFileName(folder)).Where(name => name != "en_US")];

    /// <summary>
    /// Every text is there, with the same places for values and the same marks. A language may have more conditions, such as for its
    /// plurals.
    /// </summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void Language_SaysEverything(string language)
    {
        var texts = read(language);
        Assert.Empty(english.Keys.Except(texts.Keys));
        Assert.All(english, text =>
        {
            var own = partsOf(text.Value).ToArray();
            // Only conditions that English lacks are dropped before comparing; an extra {0} or <b>
            // in the translation still fails, as does a missing one.
            Assert.Equal(own, partsOf(texts[text.Key]).Where(part => own.Contains(part) || !part.StartsWith("[if:", StringComparison.Ordinal)));
        });
    }

    [Fact]
    public void KeysInScenes_HaveTexts()
    {
        var used = Directory.EnumerateFiles(Repository.Content, "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => key().Matches(parameters().Replace(File.ReadAllText(file), "")).Select(match => match.Groups[1].Value));
        Assert.Empty(used.Except(english.Keys, StringComparer.OrdinalIgnoreCase));
    }

    private static Dictionary<string, string> read(string language)
    {
        var texts = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        string[] files =
        [
            .. Directory.EnumerateFiles(Path.Combine(Repository.Content, "texts", language)).Where(file => Path.GetFileName(file) != "cards.txt"),
            Path.Combine(Repository.Content, "Localization", $"Strings-{language}-before_session.txt"),
        ];

        foreach (var line in files.SelectMany(File.ReadAllLines).Where(line => !line.StartsWith('#') && line.Length > 0))
        {
            // Splits at the first " = " only, so a text may contain that itself. A line without
            // it, or with nothing after it, throws.
            var (key, text) = line.Split(" = ", 2) is [var left, { Length: > 0 } right] ? (left, right) : throw new FormatException(line);
            Assert.True(texts.TryAdd(key, text), $"{key} is there twice.");
        }

        return texts;
    }

    /// <summary>
    /// Sorted and without repeats, so a translation may reorder its marks or use one twice.
    /// </summary>
    private static string[] partsOf(string text) => [.. part().Matches(text).Select(match => match.Value).Order().Distinct()];

    [GeneratedRegex(@"(?:text|title|note|hint|reward|count|key|rules|typeLine)=""([a-z]\w*(?:\.\w+)+)""")]
    private static partial Regex key();

    /// <summary>There such words are members of components.</summary>
    [GeneratedRegex("<Parameters[^>]*>")]
    private static partial Regex parameters();

    /// <summary>
    /// A condition is matched up to its first comma, so the words it chooses between are not
    /// compared.
    /// </summary>
    [GeneratedRegex(@"\{\d[^}]*\}|</?b>|<img=[^>]*>|\[var[^\]]*\]|\[if:[^,]*,")]
    private static partial Regex part();
}
