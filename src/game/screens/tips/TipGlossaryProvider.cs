using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.tips;

/// <summary>Lists what the game explains, in the order of the alphabet, and shows what the player chooses of it.</summary>
public sealed class TipGlossaryProvider : Component
{
    private const string glossaryLocPrefix = "glossary.";

    [Authored]
    private List<string> categories = [];

    [Authored]
    private GlossaryEntry entryPrefab = null!;

    [Authored]
    private Transform selectionArrayTransform = null!;

    [Authored]
    private Text title = null!;

    [Authored]
    private Text body = null!;

    /// <summary>What there is to say may be longer here than in a tip.</summary>
    public static string GetGlossaryText(string key) => L.LT(glossaryLocPrefix + key) is var text && text != glossaryLocPrefix + key ? text : L.LT(key);

    public void JumpToEntry(string word, string explanation) => (title.Value, body.Value) = (word, explanation);

    protected override void OnStarted()
    {
        var entries = (Finder.TryFind(out TipProvider? tips) ? tips.TipDataCollection : [])
            .Where(tip => categories.Contains(tip.Content.Category))
            .Select(static tip => split(tip.Content))
            .OrderBy(static entry => entry.Word, StringComparer.CurrentCultureIgnoreCase)
            .ToArray();

        foreach (var (word, explanation) in entries)
        {
            InstantiateUtil.Instantiate(entryPrefab, selectionArrayTransform, zeroTransform: false).Show(this, word, explanation);
        }

        if (entries is [var first, ..])
        {
            JumpToEntry(first.Word, first.Explanation);
        }
    }

    /// <summary>Words of the cards have their name in the first line of what explains them.</summary>
    private static (string Word, string Explanation) split(TipContent tip)
    {
        var body = GetGlossaryText(tip.Body);
        return tip.Title.Length > 0 ? (GetGlossaryText(tip.Title), body)
            : body.Split('\n', 2) is [var word, var rest] ? (word.Replace("<b>", "").Replace("</b>", ""), rest)
            : (body, "");
    }
}
