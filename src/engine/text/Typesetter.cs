/*
 * Turns a string and its style into a TextLayout. Set has the paragraph read, fit and cut the
 * text, then places lines with their words, and pictures last, since they need the baselines and
 * word positions found before. The paragraph's widths and heights are in parts of the font size
 * and become canvas units only when multiplied by it. Measure uses the same paragraph, so calls on
 * one instance must not overlap.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace vrk.engine.text;

/// <summary>
/// Sets one text at a time: finds its lines, then the place of every word. Keeps its lists between texts;
/// <see cref="TextEngine"/> has one for each thread that is at work.
/// </summary>
internal sealed class Typesetter(Shaper shaper) : IDisposable
{
    // How far a picture hangs below the baseline, in parts of its size.
    private const float pictureDrop = 0.2f;

    private readonly Paragraph paragraph = new(shaper);
    private readonly List<PlacedWord> words = [];
    private readonly List<TextLine> lines = [];
    private readonly List<TextPicture> pictures = [];
    private readonly GlyphCollector glyphs = new();

    /// <summary>
    /// Wraps at the style's full size and never shrinks, so MinSize has no effect here. The height
    /// counts at most MaxLines lines.
    /// </summary>
    public SKSize Measure(string text, TextStyle style, float width)
    {
        paragraph.Read(text, style);
        paragraph.Wrap(style, width, style.Size);
        var count = style.MaxLines > 0 ? Math.Min(style.MaxLines, paragraph.Lines.Count) : paragraph.Lines.Count;

        return new SKSize(paragraph.Width * style.Size, paragraph.HeightOf(count, style) * style.Size);
    }

    public TextLayout Set(string text, TextStyle style, SKSize box)
    {
        words.Clear();
        lines.Clear();
        pictures.Clear();
        paragraph.Read(text, style);
        var size = paragraph.Fit(style, box);
        var isCut = paragraph.Cut(style, box, size);
        placeLines(style, box, size);
        placePictures();

        // Marks always shorten a text, so one of the same length has none.
        var shown = paragraph.Shown.Length == text.Length ? text : paragraph.Shown.ToString();

        // The spreads copy the lists into arrays, so the next text can clear the lists without
        // touching this layout.
        return new TextLayout(
            shown, size, boundsOf(), isCut, [.. lines], [.. pictures], [.. words], glyphs.Collect(words, lines, paragraph));
    }

    public void Dispose() => glyphs.Dispose();

    private void placeLines(TextStyle style, SKSize box, float size)
    {
        var height = paragraph.HeightOf(paragraph.Lines.Count, style) * size;
        // Without a limit the text's own width serves as the box, so that centred and
        // right-aligned lines still have an edge to go by.
        var boxWidth = float.IsFinite(box.Width) ? box.Width : paragraph.Width * size;
        var free = float.IsFinite(box.Height) ? box.Height - height : 0;

        // Lines that are too high together keep the first one in sight. A single one stays level with its neighbours.
        if (paragraph.Lines.Count > 1)
        {
            free = Math.Max(0, free);
        }

        var top = style.VerticalAlign switch
        {
            TextVerticalAlign.Middle => free / 2,
            TextVerticalAlign.Bottom => free,
            _ => 0,
        };

        for (var i = 0; i < paragraph.Lines.Count; i++)
        {
            var line = paragraph.Lines[i];
            var letters = paragraph.LargestIn(line) * size;
            var bottom = top + letters * (Paragraph.Ascent + Paragraph.Descent) * style.LineSpacing;
            // Centres the letters in the line's height. With an ascent of 18, a descent of 6 and a
            // line from 0 to 30 this gives 21, leaving 3 above and 3 below.
            var baseline = (top + bottom + letters * (Paragraph.Ascent - Paragraph.Descent)) / 2;
            var width = line.Width * size;
            var left = style.Align switch
            {
                TextAlign.Center => (boxWidth - width) / 2,
                TextAlign.Right => boxWidth - width,
                _ => 0,
            };

            lines.Add(new TextLine(
                paragraph.IndexOf(line.Start), paragraph.IndexOf(line.End), left, width, top, baseline, bottom));
            placeWords(line, i, left, size);
            top = bottom;
        }
    }

    private void placeWords(LineDraft line, int number, float x, float size)
    {
        var first = words.Count;

        // The end is a piece and a glyph within it, exclusive. It may lie one past the last piece,
        // hence the second condition.
        for (var i = line.Start.Piece; i <= line.End.Piece && i < paragraph.Pieces.Count; i++)
        {
            var piece = paragraph.Pieces[i];
            var firstGlyph = i == line.Start.Piece ? line.Start.Glyph : 0;
            var endGlyph = i == line.End.Piece ? line.End.Glyph : piece.Word!.Glyphs.Length;

            if (firstGlyph < endGlyph)
            {
                var start = paragraph.IndexOf(new TextCut(i, firstGlyph));
                var end = endGlyph == piece.Word!.Glyphs.Length ? piece.End : paragraph.IndexOf(new TextCut(i, endGlyph));
                // The 0 is filled in by ReadingOrder.Place, once all words of the line are known.
                words.Add(new PlacedWord(
                    piece.Word, piece.Look, number, piece.Start, start, end, firstGlyph, endGlyph,
                    0, paragraph.LookOf(piece.Look).Size * size, piece.Word.RightToLeft));
            }
        }

        if (line.Ellipsis)
        {
            var look = words.Count > first ? words[^1].Look : paragraph.LookAt(line);
            var end = paragraph.IndexOf(line.End);
            var word = shaper.Shape("…", paragraph.LookOf(look).Weight);
            // Start and end are the same index, so the ellipsis covers no character and adds
            // nothing to a selection.
            words.Add(new PlacedWord(
                word, look, number, end, end, end, 0, word.Glyphs.Length, 0, paragraph.LookOf(look).Size * size, false));
        }

        // The span is the list's own memory, limited to this line's words; nothing may be added to
        // the list while it is in use.
        ReadingOrder.Place(CollectionsMarshal.AsSpan(words)[first..], x);
    }

    private void placePictures()
    {
        foreach (var (index, name) in paragraph.Pictures)
        {
            foreach (var word in words)
            {
                // A picture whose character was cut away lies in no word and gets no place.
                if (word.Start <= index && index < word.End)
                {
                    var bottom = lines[word.Line].Baseline + word.Size * pictureDrop;
                    var bounds = new SKRect(word.X, bottom - word.Size, word.X + word.Size, bottom);
                    pictures.Add(new TextPicture(name, index, bounds));
                }
            }
        }
    }

    /// <summary>
    /// Needs at least one line. The right edge starts from 0, so it is never left of the box.
    /// </summary>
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
}
