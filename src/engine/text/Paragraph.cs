using System.Runtime.InteropServices;
using SkiaSharp;

namespace vrk.engine.text;

/// <summary>A text on its way to a layout: read, cut into pieces, and wrapped into lines at the size that fits.</summary>
internal sealed class Paragraph
{
    // The shipped font's measures. They hold for every line, so that a word in another font doesn't push lines apart.
    public const float Ascent = 0.96875f;
    public const float Descent = 0.2415f;

    private const float sizeStep = 0.5f;

    // Sums of many widths are never exact.
    private const float tolerance = 0.01f;

    private readonly Shaper shaper;
    private readonly MarkupReader markup = new();
    private readonly LineWrapper wrapper;

    public Paragraph(Shaper shaper)
    {
        this.shaper = shaper;
        wrapper = new LineWrapper(Pieces);
    }

    public List<TextPiece> Pieces { get; } = [];

    public List<LineDraft> Lines => wrapper.Lines;

    /// <summary>The widest line, in parts of the font size.</summary>
    public float Width => wrapper.Width;

    public ReadOnlySpan<char> Shown => CollectionsMarshal.AsSpan(markup.Shown);

    public List<(int Index, string Name)> Pictures => markup.Pictures;

    public TextLook LookOf(int number) => markup.Looks[number].Look;

    public void Read(string text, TextStyle style)
    {
        markup.Read(text, style);
        Pieces.Clear();
        var look = 0;
        var start = 0;

        while (start < Shown.Length)
        {
            while (look + 1 < markup.Looks.Count && markup.Looks[look + 1].Start <= start)
            {
                look++;
            }

            var limit = look + 1 < markup.Looks.Count ? markup.Looks[look + 1].Start : Shown.Length;
            start = addPiece(Shown, start, limit, look);
        }
    }

    public void Wrap(TextStyle style, float width, float size) =>
        wrapper.Wrap(style.Wrap ? width / size : float.PositiveInfinity);

    /// <summary>Finds the largest size at which the text fits and leaves the lines wrapped for it.</summary>
    public float Fit(TextStyle style, SKSize box)
    {
        if (fits(style, box, style.Size) || style.MinSize <= 0 || style.MinSize >= style.Size)
        {
            return style.Size;
        }

        var least = 0;
        var most = (int)MathF.Ceiling((style.Size - style.MinSize) / sizeStep) - 1;

        while (least < most)
        {
            var middle = (least + most + 1) / 2;

            if (fits(style, box, style.MinSize + middle * sizeStep))
            {
                least = middle;
            }
            else
            {
                most = middle - 1;
            }
        }

        var size = style.MinSize + least * sizeStep;
        Wrap(style, box.Width, size);

        return size;
    }

    /// <summary>Leaves out the lines that are too many and, if asked for, ends the last one with "…".</summary>
    /// <returns>Whether anything was left out.</returns>
    public bool Cut(TextStyle style, SKSize box, float size)
    {
        var kept = style.MaxLines > 0 ? Math.Min(Lines.Count, style.MaxLines) : Lines.Count;

        while (style.Ellipsis && kept > 1 && HeightOf(kept, style) * size > box.Height + tolerance)
        {
            kept--;
        }

        var goesOn = kept < Lines.Count;
        var isCut = goesOn;
        Lines.RemoveRange(kept, Lines.Count - kept);

        for (var i = 0; i < kept && style.Ellipsis; i++)
        {
            if ((goesOn && i == kept - 1) || Lines[i].Width * size > box.Width + tolerance)
            {
                var look = LookOf(LookAt(Lines[i]));
                wrapper.CutLine(i, box.Width / size, shaper.Shape("…", look.Weight).Width * look.Size);
                isCut = true;
            }
        }

        return isCut;
    }

    /// <summary>The height of the first lines, in parts of the font size.</summary>
    public float HeightOf(int count, TextStyle style)
    {
        var height = 0f;

        for (var i = 0; i < count; i++)
        {
            height += LargestIn(Lines[i]) * (Ascent + Descent) * style.LineSpacing;
        }

        return height;
    }

    /// <summary>The largest letters of a line, in parts of the font size.</summary>
    public float LargestIn(LineDraft line)
    {
        var largest = 0f;
        var end = line.End.Glyph > 0 ? line.End.Piece + 1 : line.End.Piece;

        for (var i = line.Start.Piece; i < end; i++)
        {
            largest = Math.Max(largest, LookOf(Pieces[i].Look).Size);
        }

        return largest > 0 ? largest : LookOf(LookAt(line)).Size;
    }

    /// <summary>The number of the look that a line begins with.</summary>
    public int LookAt(LineDraft line) =>
        line.Start.Piece < Pieces.Count ? Pieces[line.Start.Piece].Look : markup.Looks.Count - 1;

    /// <summary>The first character behind a cut.</summary>
    public int IndexOf(TextCut cut)
    {
        if (cut.Piece >= Pieces.Count)
        {
            return Shown.Length;
        }

        var piece = Pieces[cut.Piece];

        return cut.Glyph == 0 ? piece.Start : piece.Start + piece.Word!.Glyphs[cut.Glyph].Cluster;
    }

    private int addPiece(ReadOnlySpan<char> text, int start, int limit, int look)
    {
        var lineBreak = Characters.LineBreak(text, start);

        if (lineBreak > 0)
        {
            Pieces.Add(new TextPiece(TextPieceKind.LineBreak, start, start + lineBreak, look, false, null, 0));

            return start + lineBreak;
        }

        var isSpace = Characters.IsSpace(text[start]);
        var end = start + 1;

        while (end < limit && continues(text, start, end, isSpace))
        {
            end++;
        }

        var mayEnd = end < text.Length && Characters.LineBreak(text, end) == 0 && LineBreaks.Allowed(text, end);
        var word = shaper.Shape(text[start..end], LookOf(look).Weight);
        var kind = isSpace ? TextPieceKind.Space : TextPieceKind.Letters;
        Pieces.Add(new TextPiece(kind, start, end, look, mayEnd, word, word.Width * LookOf(look).Size));

        return end;
    }

    private static bool continues(ReadOnlySpan<char> text, int start, int index, bool isSpace) =>
        text[start] != Characters.Picture
        && text[index] != Characters.Picture
        && Characters.IsSpace(text[index]) == isSpace
        && Characters.LineBreak(text, index) == 0
        && (isSpace || !LineBreaks.Allowed(text, index));

    private bool fits(TextStyle style, SKSize box, float size)
    {
        Wrap(style, box.Width, size);

        return !wrapper.Broken
            && Width * size <= box.Width + tolerance
            && HeightOf(Lines.Count, style) * size <= box.Height + tolerance
            && (style.MaxLines <= 0 || Lines.Count <= style.MaxLines);
    }
}
