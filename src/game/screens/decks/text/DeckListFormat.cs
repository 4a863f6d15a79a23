using System.Globalization;
using vantrel.decks.model;
using vrk.core.archetypes;

namespace vantrel.decks.text;

/// <summary>
/// The lines of a deck list: "FORMAT:Expedition", "4 Kiln Hound (Set1 #10)", and one that parts the main deck from the market. What players send
/// each other has the deck's name above that, and which of their pictures it has.
/// </summary>
internal static class DeckListFormat
{
    public const string FormatPrefix = "FORMAT:";
    public const string PicturePrefix = "PICTURE:";
    public const string MarketLine = "---------------MARKET---------------";

    /// <summary>No deck comes near it.</summary>
    public const int LongestText = 64 * 1024;

    public static string Write(int count, string name, CardExportKey key) =>
        string.Create(CultureInfo.InvariantCulture, $"{count} {name} (Set{key.SetNumber} #{key.CardNumber})");

    /// <summary>Writes the deck's name and picture above its list.</summary>
    public static string Entitle(string name, ArchetypeID picture, string list) =>
        string.Join(Environment.NewLine, name, PicturePrefix + picture, list);

    /// <summary>There are older lists whose lines end with a mark of web pages, and some above which somebody has written a name.</summary>
    public static DeckList Read(string text)
    {
        var lines = text.Length <= LongestText ? split(text, ["\r\n", "\r", "\n", "<br>"]) : [];
        var picture = lines is [_, var second, ..] && second.StartsWith(PicturePrefix, StringComparison.Ordinal) ? second[PicturePrefix.Length..] : null;
        var isNamed = picture is not null || (lines is [var heading, var next, ..] && !canBegin(heading) && !IsMarketLine(heading) && canBegin(next));
        return new DeckList(
            isNamed ? lines[0] : null,
            Guid.TryParse(picture, out var id) && id != (Guid)DeckImage.DefaultAvatarId ? new ArchetypeID(id) : null,
            [.. lines.Skip(picture is not null ? 2 : isNamed ? 1 : 0).SelectMany(static line => split(line, [")"]))]);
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

/// <param name="Name">What stands above it; null if nothing.</param>
/// <param name="Picture">Which one its player has given the deck; null if it has none of its own, or the list doesn't say.</param>
/// <param name="Lines">Without what closes them.</param>
internal readonly record struct DeckList(string? Name, ArchetypeID? Picture, string[] Lines);
