using System.Text.RegularExpressions;
using vantrel.server;
using vrk.core.settings.config;
using vrk.engine.drawing;
using vrk.engine.text;
using vrk.engine.ui;

namespace vantrel.testing;

/// <summary>Each text in the language in which it is longest. A place that has room for these has room for all.</summary>
public static partial class LongestTexts
{
    /// <summary>In which letters take most room.</summary>
    public static readonly Vector2 SmallestWindow = new(800, 600);

    private static readonly Lazy<Dictionary<string, string>> all = new(static () =>
    {
        var folder = new TextFolder(Repository.Content);
        using var setter = new TextEngine();
        return folder.Languages.SelectMany(folder.FilesOf).SelectMany(static file => new ConfigFile(file))
            .GroupBy(static text => text.Key, static text => LocalServer.WithFigures(text.Value), StringComparer.OrdinalIgnoreCase)
            .ToDictionary(static texts => texts.Key, texts => texts.MaxBy(text => setter.Measure(forms().Replace(text, "] $1"), TextStyle.Default).Width)!);
    });

    private static readonly Lazy<HashSet<string>> words = new(static () => [.. all.Value.Values]);

    /// <summary>Has the game say them from now on.</summary>
    public static void Show() => L.Localizer.SetPairs(all.Value);

    /// <summary>Texts that leave their place, end in dots or lack a line, however small and narrow their letters are.</summary>
    public static IEnumerable<string> FindCut(HeadlessGame game) => game.All<Text>()
        .Where(static text => text.ActiveAndEnabled && text.Value.Length > 0 && !fits(text) && !holdsNames(text))
        .Select(static text => $"{text.Object.Path} has no room for \"{text.Value}\"");

    /// <summary>Of the words behind a number, as in "[wins:win|wins]", only one form is seen.</summary>
    [GeneratedRegex(@":(?:[^|\]]*\|)+([^|\]]*)\]")]
    private static partial Regex forms();

    private static bool fits(Text text)
    {
        // A text that just fits may be longer by a rounding.
        var set = text.Lay();
        return !set.IsCut && (text.Wrap || set.Bounds.Width * text.Narrowness < text.Area.Width + 1);
    }

    /// <summary>What players type and how they call things may end in dots.</summary>
    private static bool holdsNames(Text text) =>
        (text.Ellipsis && !words.Value.Contains(text.Value)) || text.Object.GetComponentInParents<InputField>().Exists();
}
