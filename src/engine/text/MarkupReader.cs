/*
 * Parts a text into the characters to show and, beside them, the places where the look changes and
 * where pictures stand, all counted in shown characters. Read copies the plain stretches and hands
 * each "<" to readMark, which has the mark change the open sizes, colors and counters and then
 * records the look that they add up to. Read empties and refills the same lists, so an instance
 * holds the result of one text at a time.
 */
using System.Globalization;
using SkiaSharp;

namespace vrk.engine.text;

/// <summary>
/// Reads the marks in a text:
/// <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;color=RRGGBB&gt;</c> (with or without "#", with two more digits for the
/// opacity), <c>&lt;size=24&gt;</c> or <c>&lt;size=80%&gt;</c>, each until its closing mark or the text's end, and
/// <c>&lt;img=NAME/&gt;</c> for a picture in the line. Whatever else stands between angle brackets is text.
/// </summary>
internal sealed class MarkupReader
{
    private static readonly int bold = FontLibrary.NearestWeight(700);

    private readonly Stack<float> sizes = new();
    private readonly Stack<SKColor> colors = new();
    /// <summary>
    /// Counted rather than switched, so that in "&lt;b&gt;&lt;b&gt;x&lt;/b&gt;y" the y is still
    /// bold.
    /// </summary>
    private int bolds;
    private int italics;

    /// <summary>The characters to show; a picture is one <see cref="Characters.Picture"/>.</summary>
    public List<char> Shown { get; } = [];

    /// <summary>Where each look begins, in order. The first begins at 0.</summary>
    public List<(int Start, TextLook Look)> Looks { get; } = [];

    /// <summary>The names of the pictures with the characters that stand for them, in order.</summary>
    public List<(int Index, string Name)> Pictures { get; } = [];

    public void Read(string text, TextStyle style)
    {
        Shown.Clear();
        Looks.Clear();
        Pictures.Clear();
        sizes.Clear();
        colors.Clear();
        bolds = italics = 0;
        // Looks is never empty from here on, which readMark relies on when it compares with the
        // last one.
        Looks.Add((0, look(style)));

        var rest = text.AsSpan();

        while (!rest.IsEmpty)
        {
            var plain = style.Markup ? rest.IndexOf('<') : -1;

            if (plain < 0)
            {
                Shown.AddRange(rest);

                break;
            }

            Shown.AddRange(rest[..plain]);
            rest = rest[plain..];
            var length = readMark(rest, style);

            if (length == 0)
            {
                // Only the bracket becomes text and reading goes on right behind it, so "<<b>"
                // shows one "<" and still turns bold.
                Shown.Add('<');
                length = 1;
            }

            rest = rest[length..];
        }
    }

    /// <returns>The mark's length; 0 when there is none.</returns>
    private int readMark(ReadOnlySpan<char> text, TextStyle style)
    {
        var end = text.IndexOf('>');

        // Covers -1, no closing bracket, as well as 1, the empty "<>".
        if (end < 2)
        {
            return 0;
        }

        var mark = text[1..end];

        if (!apply(mark, style))
        {
            return 0;
        }

        var changed = look(style);

        // Marks without a character between them share one entry, so "<b><i>x" leaves a single
        // look at 0 and the starts strictly ascend. A mark at the text's end leaves a look that
        // starts behind the last character.
        if (Looks[^1].Start == Shown.Count)
        {
            Looks[^1] = (Shown.Count, changed);
        }
        else if (Looks[^1].Look != changed)
        {
            Looks.Add((Shown.Count, changed));
        }

        return end + 1;
    }

    private bool apply(ReadOnlySpan<char> mark, TextStyle style)
    {
        var equals = mark.IndexOf('=');

        if (equals >= 0)
        {
            return applyValue(mark[..equals].TrimEnd(' '), mark[(equals + 1)..], style);
        }

        switch (mark)
        {
            case "b":
                bolds++;

                return true;
            case "/b":
                // A closing mark too many is swallowed without being shown and can't cancel a
                // later opening one.
                bolds = Math.Max(0, bolds - 1);

                return true;
            case "i":
                italics++;

                return true;
            case "/i":
                italics = Math.Max(0, italics - 1);

                return true;
            case "/color":
                colors.TryPop(out _);

                return true;
            case "/size":
                sizes.TryPop(out _);

                return true;
            default:
                return false;
        }
    }

    private bool applyValue(ReadOnlySpan<char> name, ReadOnlySpan<char> value, TextStyle style)
    {
        switch (name)
        {
            case "img":
                // Taken before the picture's character is added, so the index is that character's
                // own.
                Pictures.Add((Shown.Count, value.TrimEnd('/').Trim().ToString()));
                Shown.Add(Characters.Picture);

                return true;
            // A value that can't be read falls through to the default, and the whole mark is shown
            // as text.
            case "color" when readColor(value.Trim()) is { } color:
                colors.Push(color);

                return true;
            case "size" when readSize(value.Trim(), style) is { } size:
                sizes.Push(size);

                return true;
            default:
                return false;
        }
    }

    private static SKColor? readColor(ReadOnlySpan<char> value)
    {
        value = value.TrimStart('#');

        if (value.Length is not (6 or 8)
            || !uint.TryParse(value, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var digits))
        {
            return null;
        }

        // SKColor wants the opacity in front: "11223380" turns into 0x80112233, and six digits
        // become opaque.
        return new SKColor(value.Length == 6 ? digits | 0xFF000000 : digits >> 8 | digits << 24);
    }

    private static float? readSize(ReadOnlySpan<char> value, TextStyle style)
    {
        var percent = value.EndsWith("%");

        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var size))
        {
            return null;
        }

        // Both kinds end as a factor on the style's size: at 32, "24" gives 0.75, and "80%" gives
        // 0.8 at any size. The range below also turns away the infinity or NaN that a style size
        // of 0 leads to.
        size /= percent ? 100 : style.Size;

        return size is > 0.05f and < 20 ? size : null;
    }

    /// <summary>
    /// The innermost size and color win; nested sizes don't multiply. Bold takes the greater weight
    /// number, so a style beyond it keeps its own.
    /// </summary>
    private TextLook look(TextStyle style) => new(
        sizes.TryPeek(out var size) ? size : 1,
        bolds > 0 ? Math.Max(bold, FontLibrary.NearestWeight(style.Weight)) : FontLibrary.NearestWeight(style.Weight),
        italics > 0 || style.Italic,
        colors.TryPeek(out var color) ? color : null);
}
