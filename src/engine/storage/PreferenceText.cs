/*
 * Turns a dictionary of int, float and string values into text and back, and leaves the file
 * itself to its caller. Reading works on a span passed by ref: the helpers cut what they recognise
 * off its front, so they must be called in the order in which the parts were written. A single
 * entry that does not fit makes the whole read give null, not a partial result. Both directions
 * use the invariant culture, so the device's language cannot change how numbers look.
 */
using System.Buffers;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;

namespace vrk.engine.storage;

/// <summary>
/// The text form of preferences: a first line with the version, a line per entry, a last line that tells a whole file
/// from a torn one.
/// <code>
/// preferences 1
/// int "volume" 80
/// float "zoom" 1.25
/// text "greeting" "Hello,\n\"world\""
/// end
/// </code>
/// Texts may hold anything, so control characters and halves of surrogate pairs are written as \u and four digits.
/// </summary>
internal static class PreferenceText
{
    private const string firstLine = "preferences 1\n";
    private const string lastLine = "end\n";

    /// <summary>
    /// Holds all surrogates, D800 to DFFF, so the search also stops at sound pairs, which
    /// writeQuoted then lets through. A lone half must be escaped because the strict UTF-8 encoding
    /// in Preferences throws on it.
    /// </summary>
    private static readonly SearchValues<char> special = SearchValues.Create(
        [.. Enumerable.Range(0, 0x20).Concat(Enumerable.Range(0xD800, 0x800)).Select(code => (char)code), '"', '\\', '\x7F']);

    public static void Write(Dictionary<string, object> entries, TextWriter output)
    {
        output.Write(firstLine);

        foreach (var (key, value) in entries)
        {
            output.Write(value switch { int => "int ", float => "float ", _ => "text " });
            writeQuoted(key, output);
            output.Write(' ');

            if (value is string text)
            {
                writeQuoted(text, output);
            }
            else
            {
                output.Write(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture));
            }

            // Not WriteLine, whose line end depends on the platform: the reader accepts only a
            // bare \n here.
            output.Write('\n');
        }

        output.Write(lastLine);
    }

    /// <summary>Nothing when the text is not whole, or something else altogether.</summary>
    public static Dictionary<string, object>? Read(ReadOnlySpan<char> text)
    {
        var entries = new Dictionary<string, object>();

        if (!skip(ref text, firstLine))
        {
            return null;
        }

        // The whole rest must equal the last line, so text behind it fails as an entry. A torn
        // file runs out of text first, and readEntry refuses the empty rest, which ends the loop.
        while (!text.SequenceEqual(lastLine))
        {
            if (!readEntry(ref text, out var key, out var value) || !entries.TryAdd(key, value))
            {
                return null;
            }
        }

        return entries;
    }

    private static void writeQuoted(ReadOnlySpan<char> text, TextWriter output)
    {
        output.Write('"');

        while (text.IndexOfAny(special) is var plain and >= 0)
        {
            output.Write(text[..plain]);
            text = text[plain..];

            // A sound pair stays as it is, both halves at once; taken singly, each would be
            // escaped.
            if (text.Length > 1 && char.IsSurrogatePair(text[0], text[1]))
            {
                output.Write(text[..2]);
                text = text[2..];

                continue;
            }

            output.Write(text[0] switch
            {
                '"' => "\\\"",
                '\\' => @"\\",
                '\n' => @"\n",
                var other => string.Create(CultureInfo.InvariantCulture, $"\\u{(int)other:X4}"),
            });
            text = text[1..];
        }

        output.Write(text);
        output.Write('"');
    }

    private static bool readEntry(ref ReadOnlySpan<char> text, out string key, [NotNullWhen(true)] out object? value)
    {
        key = "";
        value = null;
        // Without a space the kind is empty and the skip below fails. An unknown kind leaves value
        // null, which also refuses the entry.
        var kind = text[..Math.Max(text.IndexOf(' '), 0)];
        text = text[kind.Length..];

        if (!skip(ref text, " ") || !readQuoted(ref text, out key) || !skip(ref text, " "))
        {
            return false;
        }

        if (kind is "text")
        {
            value = readQuoted(ref text, out var content) && skip(ref text, "\n") ? content : null;
        }
        else if (kind is "int")
        {
            value = int.TryParse(takeLine(ref text), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole)
                ? whole
                : null;
        }
        else if (kind is "float")
        {
            // This style allows exponents, which large floats are written with, such as 1E+20.
            value = float.TryParse(takeLine(ref text), NumberStyles.Float, CultureInfo.InvariantCulture, out var real)
                ? real
                : null;
        }

        return value is not null;
    }

    private static bool readQuoted(ref ReadOnlySpan<char> text, out string value)
    {
        var result = new StringBuilder();
        value = "";

        if (!skip(ref text, "\""))
        {
            return false;
        }

        // Only a quote or backslash ends a plain run, so an escaped quote cannot close the text.
        // Running out before the closing quote is a failure.
        while (text.IndexOfAny('"', '\\') is var plain and >= 0)
        {
            result.Append(text[..plain]);
            text = text[plain..];

            if (skip(ref text, "\""))
            {
                value = result.ToString();

                return true;
            }

            if (!readEscaped(ref text, out var character))
            {
                return false;
            }

            result.Append(character);
        }

        return false;
    }

    private static bool readEscaped(ref ReadOnlySpan<char> text, out char character)
    {
        character = skip(ref text, "\\\"") ? '"' : skip(ref text, @"\\") ? '\\' : skip(ref text, @"\n") ? '\n' : '\0';

        if (character != '\0')
        {
            return true;
        }

        if (!skip(ref text, @"\u") || text.Length < 4
            || !ushort.TryParse(text[..4], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var code))
        {
            return false;
        }

        character = (char)code;
        text = text[4..];

        return true;
    }

    private static ReadOnlySpan<char> takeLine(ref ReadOnlySpan<char> text)
    {
        // Without a line end the line comes back empty, so a number cut off in the middle fails to
        // parse instead of passing as a shorter one.
        var length = Math.Max(text.IndexOf('\n'), 0);
        var line = text[..length];
        text = text[Math.Min(length + 1, text.Length)..];

        return line;
    }

    /// <summary>
    /// Leaves the text untouched when it does not match, so callers can try one alternative after
    /// another.
    /// </summary>
    private static bool skip(ref ReadOnlySpan<char> text, string expected)
    {
        var found = text.StartsWith(expected);
        text = found ? text[expected.Length..] : text;

        return found;
    }
}
