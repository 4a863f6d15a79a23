using System.Globalization;
using System.Text;

namespace vrk.engine.text;

/// <summary>What the layout needs to know about single characters.</summary>
internal static class Characters
{
    /// <summary>
    /// Stands for a picture in the line, one font size wide. It looks like white space and behaves like a letter.
    /// </summary>
    public const char Picture = '\u2001';

    /// <summary>White space at which a line may end. It hangs over the line's end and takes no room there.</summary>
    public static bool IsSpace(char c) => c is ' ' or '\t' or '\u3000' or '\u1680' or '\u205F'
        or (>= '\u2000' and <= '\u200B' and not Picture and not '\u2007');

    /// <summary>The length of the line break that begins here, or 0.</summary>
    public static int LineBreak(ReadOnlySpan<char> text, int index) => text[index] switch
    {
        '\r' when index + 1 < text.Length && text[index + 1] == '\n' => 2,
        '\n' or '\r' or '\u0085' or '\u2028' or '\u2029' => 1,
        _ => 0,
    };

    /// <summary>Whether the character is drawn together with the one before it.</summary>
    public static bool Extends(Rune rune) => rune.Value >= 0x300
        && (rune.Value is 0x200D or (>= 0x1F3FB and <= 0x1F3FF)
            || Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark
                or UnicodeCategory.SpacingCombiningMark);

    public static bool IsInvisible(Rune rune) => rune.Value is < 0x20 or 0x7F or 0xAD or 0xFEFF
        or (>= 0x200B and <= 0x200F) or (>= 0x202A and <= 0x202E) or (>= 0x2060 and <= 0x206F);

    /// <summary>What to draw for a character: control characters have no shape of their own.</summary>
    public static Rune Shown(Rune rune) => rune.Value switch
    {
        '\t' => new Rune(' '),
        < 0x20 or 0x7F => new Rune('\u200B'),
        _ => rune,
    };
}
