using System.Globalization;

namespace vantrel.decks.text;

/// <summary>
/// The lines of a deck list: "FORMAT:Expedition", "4 Kiln Hound (Set1 #10)", and one that parts the main deck from the market.
/// </summary>
internal static class DeckListFormat
{
    public const string FormatPrefix = "FORMAT:";
    public const string MarketLine = "---------------MARKET---------------";

    /// <summary>No deck comes near it.</summary>
    public const int LongestText = 64 * 1024;

    public static string Write(int count, string name, CardExportKey key) =>
        string.Create(CultureInfo.InvariantCulture, $"{count} {name} (Set{key.SetNumber} #{key.CardNumber})");

    /// <summary>The lines without what closes them. There are older lists whose lines end with a mark of web pages.</summary>
    /// <param name="text">The deck list.</param>
    /// <param name="name">What somebody has written above it; null if nothing. The game itself writes no names.</param>
    public static string[] Split(string text, out string? name)
    {
        var lines = split(text, ["\r\n", "\r", "\n", "<br>"]);
        name = lines is [var heading, var next, ..] && !canBegin(heading) && canBegin(next) ? heading : null;
        return [.. lines.Skip(name is null ? 0 : 1).SelectMany(static line => split(line, [")"]))];
    }

    public static bool TryReadFormat(string line, out string format)
    {
        format = line.StartsWith(FormatPrefix, StringComparison.Ordinal) ? line[FormatPrefix.Length..] : "";
        return format.Length > 0 && format.All(char.IsAsciiLetter);
    }

    public static bool IsMarketLine(string line) => line.Trim('-') == "MARKET" && line.StartsWith('-') && line.EndsWith('-');

    /// <summary>Only the count at the beginning, and set and number at the end matter: names can have digits, too.</summary>
    public static bool TryReadCard(string line, out int count, out CardExportKey key)
    {
        (count, key) = (0, default);
        var mark = line.LastIndexOf('#');

        if (mark < 0)
        {
            return false;
        }

        var before = line.AsSpan(0, mark).TrimEnd();
        var set = before.Length;

        while (set > 0 && char.IsAsciiDigit(before[set - 1]))
        {
            set--;
        }

        var number = line.AsSpan(mark + 1).TrimStart();
        count = read(line[0] == '-' ? line.AsSpan(1) : line);
        count = line[0] == '-' ? -count : count;
        key = new CardExportKey(read(before[set..]), read(number));
        return true;
    }

    private static string[] split(string text, string[] ends) => text.Split(ends, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    private static bool canBegin(string line) => TryReadCard(line, out _, out _) || TryReadFormat(line, out _);

    /// <summary>The number with which a text begins; 0 if there is none that makes sense.</summary>
    private static int read(ReadOnlySpan<char> text)
    {
        var end = text.IndexOfAnyExceptInRange('0', '9');
        return int.TryParse(end < 0 ? text : text[..end], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
