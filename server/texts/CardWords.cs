using System.Globalization;
using System.Text.RegularExpressions;

namespace vantrel.server.texts;

/// <summary>
/// Says in another language what stands on a card. The translations are of single sentences, in which numbers and keywords have
/// their places: "Deal {0} damage to any target." So a card can get other numbers, or another cause for what it does, and still
/// be understood everywhere.
/// </summary>
/// <param name="translations">By the English words.</param>
internal sealed partial class CardWords(IReadOnlyDictionary<string, string> translations)
{
    /// <summary>What is put together from texts of its own, and how. Languages may do it otherwise.</summary>
    private static readonly (Regex Whole, string Form)[] forms =
    [
        (flavor(), "<i>{0}</i>"),
        (explanation(), "<b>{0}</b>\n{1}"),
        (cause(), "<b>{0}:</b> {1}"),
        (last(), "Then {0}"),
        (sentences(), "{0} {1}"),
        (lines(), "{0}\n{1}"),
        (signed(), "{0}  {1}"),
    ];

    /// <summary>English stays where a part of the text has no translation: half a sentence would be worse.</summary>
    public string Translate(string text) => find(text) ?? text;

    private string? find(string text)
    {
        if (translations.TryGetValue(text, out var translated))
        {
            return translated;
        }

        if (sign().IsMatch(text))
        {
            return text;
        }

        foreach (var (whole, form) in forms)
        {
            if (whole.Match(text) is { Success: true } match)
            {
                return fill(translations.GetValueOrDefault(form, form), match.Groups.Values.Skip(1).Select(part => find(part.Value)));
            }
        }

        return findForm(text, hasOwnOne: true) ?? findForm(text, hasOwnOne: false);
    }

    /// <summary>Looks for a sentence whose values have their places in the translation.</summary>
    /// <param name="text">In English.</param>
    /// <param name="hasOwnOne">For a translation in which the number 1 stands as it is: many languages have other words beside it.</param>
    private string? findForm(string text, bool hasOwnOne)
    {
        var (values, one) = (new List<string?>(), "1");
        var sentence = value().Replace(text, found =>
        {
            if (hasOwnOne && (found.Value == "1" || found.Value.EndsWith(", 1]", StringComparison.Ordinal)))
            {
                one = found.Value;
                return "1";
            }

            values.Add(translateValue(found.Value));
            return place(values.Count - 1);
        });
        return translations.TryGetValue(sentence, out var translated) ? fill(translated.Replace(" 1 ", $" {one} "), values) : null;
    }

    /// <summary>Keywords are translated, and numbers are the same everywhere.</summary>
    private string? translateValue(string value) => !value.StartsWith("<b>", StringComparison.Ordinal) ? value
        : find(value[3..^4]) is { } word ? $"<b>{word}</b>"
        : null;

    private static string place(int number) => string.Create(CultureInfo.InvariantCulture, $"{{{number}}}");

    /// <summary>Null if a part is missing.</summary>
    private static string? fill(string form, IEnumerable<string?> parts)
    {
        var number = 0;

        foreach (var part in parts)
        {
            if (part is null)
            {
                return null;
            }

            form = form.Replace(place(number++), part);
        }

        return form;
    }

    [GeneratedRegex("^<i>(.+)</i>$")]
    private static partial Regex flavor();

    [GeneratedRegex("^<b>([^<]+)</b>\n(.+)$")]
    private static partial Regex explanation();

    [GeneratedRegex("^<b>([^<]+):</b> (.+)$")]
    private static partial Regex cause();

    [GeneratedRegex("^Then (.+)$")]
    private static partial Regex last();

    [GeneratedRegex(@"^(.+?\.) (.+)$")]
    private static partial Regex sentences();

    [GeneratedRegex("^(.+)\n((?s:.+))$")]
    private static partial Regex lines();

    [GeneratedRegex("^(<img=[^>]+>)  (.+)$")]
    private static partial Regex signed();

    [GeneratedRegex("^<img=[^>]+>$")]
    private static partial Regex sign();

    /// <summary>A live value, a keyword, icons in a row, or a number as "+1/+1" is one.</summary>
    [GeneratedRegex(@"\[var[^\]]*\]|<b>[^<]+</b>|(?:<img=[^>]+>)+|[+-]?\d+(?:/[+-]?\d+)?")]
    private static partial Regex value();
}
