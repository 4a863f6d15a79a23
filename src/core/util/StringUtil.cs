using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace vrk.core.util;

public static partial class StringUtil
{
    /// <summary>Appends the items with the separator between them, and gives all that the builder then holds.</summary>
    public static string JoinString<T>(IEnumerable<T>? items, string separator, StringBuilder? builder = null) =>
        items is null ? "" : (builder ?? new StringBuilder()).AppendJoin(separator, items).ToString();

    public static bool IsEmpty([NotNullWhen(false)] string? text) => string.IsNullOrEmpty(text);

    /// <summary>The text with plain letters in place of accented ones, and of the wide ones that Chinese input methods can write.</summary>
    public static string RemoveDiacritics(string text)
    {
        if (Ascii.IsValid(text))
        {
            return text;
        }

        var letters = text.Normalize(NormalizationForm.FormKD).ToCharArray();
        var kept = 0;

        foreach (var letter in letters)
        {
            if (char.GetUnicodeCategory(letter) != UnicodeCategory.NonSpacingMark)
            {
                letters[kept++] = letter;
            }
        }

        return new string(letters, 0, kept).Normalize(NormalizationForm.FormC);
    }

    /// <summary>The text in capital letters, which in Greek have no accents.</summary>
    public static string ToCapitals(string text, CultureInfo language) => language.TwoLetterISOLanguageName == "el"
        ? text.Normalize(NormalizationForm.FormD).Replace("\u0301", "", StringComparison.Ordinal).Normalize(NormalizationForm.FormC).ToUpper(language)
        : text.ToUpper(language);

    /// <summary>The text without the invisible formatting characters, such as a byte-order mark, that it begins with.</summary>
    public static string RemoveUnicodeFormatting(string text)
    {
        var start = 0;

        while (start < text.Length && char.GetUnicodeCategory(text[start]) == UnicodeCategory.Format)
        {
            start++;
        }

        return text[start..];
    }

    public static string GetLocalizedListSeparator() => CultureInfo.CurrentCulture.TextInfo.ListSeparator + " ";

    /// <summary>Cuts a text that is longer than the count, and marks the cut.</summary>
    public static string Ellipsify(string text, int count, string ellipsis) =>
        text.Length > count ? Begin(text, count) + ellipsis : text;

    /// <summary>The first part of a text. No letter is cut in two, though some take two places.</summary>
    public static string Begin(string text, int length) =>
        text[..(length > 0 && length < text.Length && char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];

    /// <summary>The text's UTF-16 units, low byte first.</summary>
    public static byte[] GetBytes(string text) => MemoryMarshal.AsBytes(text.AsSpan()).ToArray();

    /// <summary>The inverse of <see cref="GetBytes"/>.</summary>
    public static string GetString(byte[] bytes) =>
        bytes.Length % 2 == 0
            ? new string(MemoryMarshal.Cast<byte, char>(bytes))
            : throw new ArgumentException("UTF-16 text cannot have an odd number of bytes.", nameof(bytes));

    public static byte[] HexStringToBytes(string text) =>
        text.Length % 2 == 0
            ? Convert.FromHexString(text)
            : throw new InvalidOperationException("Hex string cannot contain an odd number of characters.");

    /// <summary>Turns the marks for a new line, "\n" written out and "&lt;br&gt;", into line feeds.</summary>
    public static string ParseNewLines(string text) => text.Replace("\\n", "\n").Replace("<br>", "\n");

    public static bool FastStartsWith(string a, string b) => a.StartsWith(b, StringComparison.Ordinal);

    public static bool FastEndsWith(string a, string b) => a.EndsWith(b, StringComparison.Ordinal);

    /// <summary>Whether b stands in a at the index.</summary>
    public static bool FastStartsWithAtIndex(string a, string b, int index) =>
        index >= 0 && index <= a.Length && a.AsSpan(index).StartsWith(b);

    /// <summary>The parts between separators, empty ones included, but no empty one at the end.</summary>
    public static IEnumerable<string> TokenizeString(string text, char separator)
    {
        var start = 0;

        for (var end = text.IndexOf(separator); end >= 0; end = text.IndexOf(separator, start))
        {
            yield return text[start..end];
            start = end + 1;
        }

        if (start < text.Length)
        {
            yield return text[start..];
        }
    }
}
