/*
 * Takes heading lines apart with one regular expression, for cards, which need a number, and for
 * decks, which must not have one. What is missing in the brackets, or the brackets themselves,
 * counts as cost 0 and no influence.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.server.content;

namespace vantrel.server.cards.files;

/// <summary>The first line of a card: "18 Ysmera, Last Coal (4 FFF)".</summary>
/// <param name="Influence">A colour as often as its letter stands there.</param>
internal sealed partial record Heading(int Number, string Name, int Cost, Color[] Influence)
{
    /// <summary>
    /// The place of a letter is cast to Color, so this order must match the values of that enum: F
    /// is 0, S is 4.
    /// </summary>
    private const string letters = "FTJPS";

    /// <summary>Each colour once, in the order of the colours.</summary>
    public Color[] Colors => [.. Influence.Distinct().Order()];

    /// <param name="needsNumber">Decks have none.</param>
    public static Heading Read(string line, bool needsNumber = true)
    {
        var match = parts().Match(line);
        var hasNumber = match.Groups["number"].Success;

        // A number where none belongs is refused just like a missing one.
        if (!match.Success || hasNumber != needsNumber)
        {
            throw new WordingException($"\"{line}\" should be {(needsNumber ? "a number and a name" : "a name")}, with cost and colours in brackets.");
        }

        return new Heading(
            hasNumber ? number(match.Groups["number"]) : 0, match.Groups["name"].Value, number(match.Groups["cost"]), influence(match.Groups["colors"].Value));
    }

    public static void RequireFlavor(string name, string flavor)
    {
        if (flavor == "")
        {
            throw new WordingException($"{name} has no flavour text: a line in quotation marks.");
        }
    }

    /// <summary>
    /// The pattern allows at most four digits, so the value cannot overflow an int.
    /// </summary>
    private static int number(Group digits) => digits.Success ? int.Parse(digits.ValueSpan, CultureInfo.InvariantCulture) : 0;

    /// <summary>
    /// "FFT" gives the colours 0, 0 and 1. Small letters are refused.
    /// </summary>
    private static Color[] influence(string colors) => [.. colors.Select(letter => letters.IndexOf(letter, StringComparison.Ordinal) is >= 0 and var i
        ? (Color)i
        : throw new WordingException(
            $"\"{letter}\" is no colour; these are {string.Join(", ", letters.Select((known, color) => $"{known} for {(Color)color}"))}."))];

    /// <summary>
    /// A name starts with a letter and holds no brackets; "(4 FFF)", "(4)" and "(FFF)" all fit
    /// behind it.
    /// </summary>
    [GeneratedRegex(@"^(?:(?<number>\d{1,4}) )?(?<name>\p{L}[^()]*?)(?: \((?<cost>\d{1,2})? ?(?<colors>\p{L}*)\))?$", RegexOptions.ExplicitCapture)]
    private static partial Regex parts();
}
