using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using vantrel.server;

namespace vantrel.tests.content;

/// <summary>The files of texts in all languages.</summary>
public sealed partial class TextFilesTests
{
    private static readonly TextFolder folder = new(Repository.Content);

    public static TheoryData<string> Languages => [.. folder.Languages.Where(static name => name != TextFolder.English)];

    /// <summary>
    /// A topic that was translated has every text, with the same places for values and the same marks. A language may have more
    /// conditions, such as for its plurals.
    /// </summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void TranslatedTopic_SaysEverything(string language)
    {
        var english = topicsOf(TextFolder.English);
        var translated = topicsOf(language);

        // The English words of guided matches stand in their scripts, and are the keys here.
        if (translated.Remove("story.txt", out var story))
        {
            Assert.All(story, static text => Assert.Equal(partsOf(text.Key), partsOf(text.Value)));
        }

        Assert.Empty(translated.Keys.Except(english.Keys));
        string[] missing =
        [
            .. from topic in translated
               from key in english[topic.Key].Keys.Except(topic.Value.Keys)
               select $"{key}, in {topic.Key.Replace("--", $"-{language}-")}",
        ];
        Assert.True(missing.Length == 0, $"{language} lacks these texts of files that it has:\n{string.Join('\n', missing)}");

        foreach (var (topic, texts) in translated)
        {
            Assert.All(english[topic], text =>
            {
                var own = partsOf(text.Value).ToArray();
                Assert.Equal(own, partsOf(texts[text.Key]).Where(part => own.Contains(part) || !part.StartsWith("[if:", StringComparison.Ordinal)));
            });
        }
    }

    /// <summary>
    /// Where a word has its forms behind one figure it has them behind all, and as many as its language needs: otherwise players read "1 wins" or "3 побед" as
    /// soon as the game has another figure.
    /// </summary>
    [Fact]
    public void WordsBehindFigures_SuitEveryNumber()
    {
        var faults = new List<string>();

        foreach (var language in folder.Languages)
        {
            var texts = topicsOf(language).Values.SelectMany(static topic => topic).ToArray();
            var forms = texts.SelectMany(static text => counted().Matches(text.Value)).Select(static found => found.Groups[1].Value.Split('|')).ToArray();
            var words = forms.Select(static all => Array.ConvertAll(all, static form => form.Split(' ')[0])).Where(static all => all[0] != all[^1])
                .SelectMany(static all => all).ToHashSet();
            faults.AddRange(forms.Where(all => all.Length != (language == "ru_RU" ? 3 : 2)).Select(all => $"{language}: {string.Join('|', all)}"));
            faults.AddRange(texts.Where(text => uncounted().Matches(text.Value).Any(found => words.Contains(found.Groups[1].Value)))
                .Select(text => $"{language}: {text.Key} = {text.Value}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Whoever is refused something reads why, and not the name of a text that nobody has written.</summary>
    [Fact]
    public void TextsThatTheServerNames_AreWritten()
    {
        string[] neverShown = ["account.clientStorage.empty", "error.accounts.region", "login.authType.unknown"];
        var written = folder.Keys;
        var topics = written.Select(static key => key.Split('.')[0]).ToHashSet();
        using var program = new PEReader(File.OpenRead(typeof(LocalServer).Assembly.Location));

        var missing = stringsOf(program.GetMetadataReader())
            .Where(name => key().IsMatch(name) && topics.Contains(name.Split('.')[0]) && !written.Contains(name)).Except(neverShown).ToArray();
        Assert.True(missing.Length == 0, $"The server names texts that nobody has written: {string.Join(", ", missing)}");

        static IEnumerable<string> stringsOf(MetadataReader program)
        {
            for (var at = program.GetNextHandle(MetadataTokens.UserStringHandle(0)); !at.IsNil; at = program.GetNextHandle(at))
            {
                yield return program.GetUserString(at);
            }
        }
    }

    /// <summary>Whatever the topic, a key stands for one text.</summary>
    private static Dictionary<string, Dictionary<string, string>> topicsOf(string language)
    {
        var known = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        return folder.FilesOf(language).ToDictionary(file => Path.GetFileName(file).Replace(language, ""), file => read(file, known));
    }

    private static Dictionary<string, string> read(string file, HashSet<string> known)
    {
        var texts = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);

        foreach (var line in File.ReadAllLines(file).Where(static line => !line.StartsWith('#') && line.Length > 0))
        {
            var (key, text) = line.Split(" = ", 2) is [var left, { Length: > 0 } right] ? (left, right) : throw new FormatException(line);
            Assert.True(known.Add(key), $"{key} is there twice.");
            texts.Add(key, text);
        }

        return texts;
    }

    private static string[] partsOf(string text) => [.. part().Matches(text).Select(match => match.Value).Order().Distinct()];

    /// <summary>Files, and what only programs call so, are left out.</summary>
    [GeneratedRegex(@"^(?!com\.)\w+(\.[\w-]+)+(?<!\.txt)$")]
    private static partial Regex key();

    [GeneratedRegex(@"[{[][a-zA-Z][^:}\]]*:([^}\]]*\|[^}\]]*)[}\]]")]
    private static partial Regex counted();

    [GeneratedRegex(@"(?:\{[a-zA-Z][^:}]*\}|\[[a-z ]+\]) (\w+)")]
    private static partial Regex uncounted();

    [GeneratedRegex(@"\[var[^\]]*\]|\[if:[^,]*,|\{[^:}]*|</?b>|<img=[^>]*>|\[[a-z ]+(?=[:\]])")]
    private static partial Regex part();
}
