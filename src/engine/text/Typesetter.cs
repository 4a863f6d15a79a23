using System.Runtime.InteropServices;
using SkiaSharp;

namespace vrk.engine.text;

/// <summary>
/// Sets one text at a time: marks → pieces → lines → places. Keeps its lists between texts; <see cref="TextEngine"/>
/// has one for each thread that is at work.
/// </summary>
internal sealed class Typesetter : IDisposable
{
    // The shipped font's measures. They hold for every line, so that a word in another font doesn't push lines apart.
    private const float ascent = 0.96875f;
    private const float descent = 0.2415f;

    // How far a picture hangs below the baseline, in parts of its size.
    private const float pictureDrop = 0.2f;

    private const float sizeStep = 0.5f;

    private readonly Shaper shaper;
    private readonly MarkupReader markup = new();
    private readonly List<TextPiece> pieces = [];
    private readonly LineWrapper wrapper;
    private readonly List<PlacedWord> words = [];
    private readonly List<TextLine> lines = [];
    private readonly List<TextPicture> pictures = [];
    private readonly GlyphCollector glyphs = new();

    public Typesetter(Shaper shaper)
    {
        this.shaper = shaper;
        wrapper = new LineWrapper(pieces);
    }

    public SKSize Measure(string text, TextStyle style, float width)
    {
        prepare(text, style);
        wrapper.Wrap(roomFor(style, width, style.Size));

        return new SKSize(wrapper.Width * style.Size, heightOf(wrapper.Lines.Count, style) * style.Size);
    }

    public TextLayout Set(string text, TextStyle style, SKSize box)
    {
        prepare(text, style);
        var size = fit(style, box);
        var isCut = cut(style, box, size);
        place(style, box, size);
        var bounds = boundsOf();
        var shown = markup.Shown.Count == text.Length ? text : new string(CollectionsMarshal.AsSpan(markup.Shown));

        if (markup.Pictures.Count > 0)
        {
            placePictures();
        }

        return new TextLayout(
            shown, size, bounds, isCut,
            [.. lines], [.. pictures], [.. words], glyphs.Collect(words, lines, markup.Looks));
    }

    public void Dispose() => glyphs.Dispose();

    private static float roomFor(TextStyle style, float width, float size) =>
        style.Wrap ? width / size : float.PositiveInfinity;

    private void prepare(string text, TextStyle style)
    {
        markup.Read(text, style);
        pieces.Clear();
        words.Clear();
        lines.Clear();
        pictures.Clear();

        var shown = CollectionsMarshal.AsSpan(markup.Shown);
        var look = 0;
        var start = 0;

        while (start < shown.Length)
        {
            while (look + 1 < markup.Looks.Count && markup.Looks[look + 1].Start <= start)
            {
                look++;
            }

            var limit = look + 1 < markup.Looks.Count ? markup.Looks[look + 1].Start : shown.Length;
            start = addPiece(shown, start, limit, look);
        }
    }

    private int addPiece(ReadOnlySpan<char> text, int start, int limit, int look)
    {
        var lineBreak = Characters.LineBreak(text, start);

        if (lineBreak > 0)
        {
            pieces.Add(new TextPiece(TextPieceKind.LineBreak, start, start + lineBreak, look, false, null, 0));

            return start + lineBreak;
        }

        var isSpace = Characters.IsSpace(text[start]);
        var end = start + 1;

        while (end < limit
            && text[start] != Characters.Picture
            && text[end] != Characters.Picture
            && Characters.IsSpace(text[end]) == isSpace
            && Characters.LineBreak(text, end) == 0
            && (isSpace || !LineBreaks.Allowed(text, end)))
        {
            end++;
        }

        var mayEnd = end < text.Length && Characters.LineBreak(text, end) == 0 && LineBreaks.Allowed(text, end);
        var style = markup.Looks[look].Look;
        var word = shaper.Shape(text[start..end], style.Weight);
        var kind = isSpace ? TextPieceKind.Space : TextPieceKind.Letters;
        pieces.Add(new TextPiece(kind, start, end, look, mayEnd, word, word.Width * style.Size));

        return end;
    }

    /// <summary>Finds the largest size at which the text fits and leaves the lines wrapped for it.</summary>
    private float fit(TextStyle style, SKSize box)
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
        fits(style, box, size);

        return size;
    }

    private bool fits(TextStyle style, SKSize box, float size)
    {
        wrapper.Wrap(roomFor(style, box.Width, size));

        return !wrapper.Broken
            && wrapper.Width * size <= box.Width + 0.01f
            && heightOf(wrapper.Lines.Count, style) * size <= box.Height + 0.01f
            && (style.MaxLines <= 0 || wrapper.Lines.Count <= style.MaxLines);
    }

    /// <summary>Leaves out the lines that are too many and, if asked for, ends the last one with "…".</summary>
    private bool cut(TextStyle style, SKSize box, float size)
    {
        var kept = wrapper.Lines.Count;

        if (style.MaxLines > 0)
        {
            kept = Math.Min(kept, style.MaxLines);
        }

        while (style.Ellipsis && kept > 1 && heightOf(kept, style) * size > box.Height + 0.01f)
        {
            kept--;
        }

        var isCut = kept < wrapper.Lines.Count;
        wrapper.Lines.RemoveRange(kept, wrapper.Lines.Count - kept);

        if (!style.Ellipsis)
        {
            return isCut;
        }

        for (var i = 0; i < kept; i++)
        {
            var line = wrapper.Lines[i];

            if ((isCut && i == kept - 1) || line.Width * size > box.Width + 0.01f)
            {
                var look = markup.Looks[lookAt(line)].Look;
                wrapper.CutLine(i, box.Width / size, shaper.Shape("…", look.Weight).Width * look.Size);
                isCut = true;
            }
        }

        return isCut;
    }

    /// <summary>The height of the first lines, in parts of the font size.</summary>
    private float heightOf(int count, TextStyle style)
    {
        var height = 0f;

        for (var i = 0; i < count; i++)
        {
            height += largestIn(wrapper.Lines[i]) * (ascent + descent) * style.LineSpacing;
        }

        return height;
    }

    private float largestIn(LineDraft line)
    {
        var largest = 0f;

        for (var i = line.Start.Piece; i < pieces.Count && (i < line.End.Piece || (i == line.End.Piece && line.End.Glyph > 0)); i++)
        {
            largest = Math.Max(largest, markup.Looks[pieces[i].Look].Look.Size);
        }

        return largest > 0 ? largest : markup.Looks[lookAt(line)].Look.Size;
    }

    private int lookAt(LineDraft line) =>
        line.Start.Piece < pieces.Count ? pieces[line.Start.Piece].Look : markup.Looks.Count - 1;

    private void place(TextStyle style, SKSize box, float size)
    {
        var height = heightOf(wrapper.Lines.Count, style) * size;
        var boxWidth = float.IsFinite(box.Width) ? box.Width : wrapper.Width * size;
        var free = float.IsFinite(box.Height) ? box.Height - height : 0;

        // A text that is too high keeps its beginning in sight.
        var top = style.VerticalAlign switch
        {
            TextVerticalAlign.Middle => Math.Max(0, free / 2),
            TextVerticalAlign.Bottom => Math.Max(0, free),
            _ => 0,
        };

        for (var i = 0; i < wrapper.Lines.Count; i++)
        {
            var line = wrapper.Lines[i];
            var letters = largestIn(line) * size;
            var bottom = top + letters * (ascent + descent) * style.LineSpacing;
            var baseline = (top + bottom + letters * (ascent - descent)) / 2;
            var width = line.Width * size;
            var left = style.Align switch
            {
                TextAlign.Center => (boxWidth - width) / 2,
                TextAlign.Right => boxWidth - width,
                _ => 0,
            };

            lines.Add(new TextLine(indexOf(line.Start), indexOf(line.End), left, width, top, baseline, bottom));
            placeWords(line, i, left, size);
            top = bottom;
        }
    }

    private int indexOf(TextCut cut)
    {
        if (cut.Piece >= pieces.Count)
        {
            return markup.Shown.Count;
        }

        var piece = pieces[cut.Piece];

        return cut.Glyph == 0 ? piece.Start : piece.Start + piece.Word!.Glyphs[cut.Glyph].Cluster;
    }

    private void placeWords(LineDraft line, int number, float x, float size)
    {
        var first = words.Count;

        for (var i = line.Start.Piece; i <= line.End.Piece && i < pieces.Count; i++)
        {
            var piece = pieces[i];
            var firstGlyph = i == line.Start.Piece ? line.Start.Glyph : 0;
            var endGlyph = i == line.End.Piece ? line.End.Glyph : piece.Word!.Glyphs.Length;

            if (firstGlyph < endGlyph)
            {
                var start = indexOf(new TextCut(i, firstGlyph));
                var end = endGlyph == piece.Word!.Glyphs.Length ? piece.End : indexOf(new TextCut(i, endGlyph));
                words.Add(new PlacedWord(
                    piece.Word, piece.Look, number, piece.Start, start, end, firstGlyph, endGlyph,
                    0, markup.Looks[piece.Look].Look.Size * size, piece.Word.RightToLeft));
            }
        }

        if (line.Ellipsis)
        {
            var look = words.Count > first ? words[^1].Look : lookAt(line);
            var end = indexOf(line.End);
            var word = shaper.Shape("…", markup.Looks[look].Look.Weight);
            words.Add(new PlacedWord(
                word, look, number, end, end, end, 0, word.Glyphs.Length, 0, markup.Looks[look].Look.Size * size,
                false));
        }

        ReadingOrder.Place(CollectionsMarshal.AsSpan(words)[first..], x);
    }

    private SKRect boundsOf()
    {
        var left = float.MaxValue;
        var right = 0f;

        foreach (var line in lines)
        {
            left = Math.Min(left, line.X);
            right = Math.Max(right, line.X + line.Width);
        }

        return new SKRect(left, lines[0].Top, right, lines[^1].Bottom);
    }

    private void placePictures()
    {
        foreach (var (index, name) in markup.Pictures)
        {
            foreach (var word in words)
            {
                if (word.Start <= index && index < word.End)
                {
                    var x = word.CaretX(index);
                    var bottom = lines[word.Line].Baseline + word.Size * pictureDrop;
                    pictures.Add(new TextPicture(name, index, new SKRect(x, bottom - word.Size, x + word.Size, bottom)));
                }
            }
        }
    }
}
