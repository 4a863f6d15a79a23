namespace vrk.engine.text;

/// <summary>
/// Divides the pieces of a text into lines. Works in parts of the font size, so that trying another size costs no
/// shaping.
/// </summary>
internal sealed class LineWrapper
{
    private const float tolerance = 0.001f;

    private readonly List<TextPiece> pieces;

    public LineWrapper(List<TextPiece> pieces) => this.pieces = pieces;

    public List<LineDraft> Lines { get; } = [];

    /// <summary>The widest line.</summary>
    public float Width { get; private set; }

    /// <summary>A word was wider than a line and had to be broken.</summary>
    public bool Broken { get; private set; }

    /// <param name="room">The width of a line; infinite for a text that isn't wrapped.</param>
    public void Wrap(float room)
    {
        Lines.Clear();
        Width = 0;
        Broken = false;
        var start = default(TextCut);

        do
        {
            var line = next(start, room + tolerance);
            Lines.Add(line);
            Width = Math.Max(Width, line.Width);
            Broken |= line.Broken;
            start = line.Next;
        }
        while (start.Piece < pieces.Count);

        // A line break at the very end opens one more line, where an input field shows its caret.
        if (pieces.Count > 0 && pieces[^1].Kind == TextPieceKind.LineBreak)
        {
            Lines.Add(new LineDraft(start, start, start, 0, false));
        }
    }

    /// <summary>Shortens a line until the given width is free behind it, for the "…".</summary>
    public void CutLine(int index, float room, float ellipsis)
    {
        var line = Lines[index];
        var end = line.Start;
        var width = 0f;
        var solid = 0f;
        room += tolerance - ellipsis;

        for (var i = line.Start.Piece; i < pieces.Count && pieces[i].Kind != TextPieceKind.LineBreak; i++)
        {
            var from = i == line.Start.Piece ? line.Start.Glyph : 0;
            var piece = pieces[i];
            var glyph = fitting(piece, from, room - width, out var fitted);
            width += fitted;

            if (piece.Kind == TextPieceKind.Letters && glyph > from)
            {
                end = glyph == piece.Word!.Glyphs.Length ? new TextCut(i + 1, 0) : new TextCut(i, glyph);
                solid = width;
            }

            if (glyph < piece.Word!.Glyphs.Length)
            {
                break;
            }
        }

        Lines[index] = line with { End = end, Width = solid + ellipsis, Ellipsis = true };
    }

    private LineDraft next(TextCut start, float room)
    {
        var width = 0f;
        var solid = 0f;
        var best = -1;
        var bestWidth = 0f;

        for (var i = start.Piece; i < pieces.Count; i++)
        {
            var piece = pieces[i];

            if (piece.Kind == TextPieceKind.LineBreak)
            {
                return new LineDraft(start, new TextCut(i, 0), new TextCut(i + 1, 0), solid, false);
            }

            var from = i == start.Piece ? start.Glyph : 0;
            var own = from == 0 ? piece.Width : piece.Width - widthBefore(piece, from);

            if (piece.Kind == TextPieceKind.Letters)
            {
                if (width + own > room)
                {
                    if (best >= 0)
                    {
                        return new LineDraft(start, new TextCut(best, 0), new TextCut(best, 0), bestWidth, false);
                    }

                    var glyph = fitting(piece, from, room - width, out var fitted);

                    // An empty line takes at least one character, however narrow it is.
                    if (glyph == from && i == start.Piece)
                    {
                        glyph = partEnd(piece.Word!, from);
                        fitted = widthBefore(piece, glyph) - widthBefore(piece, from);
                    }

                    if (glyph < piece.Word!.Glyphs.Length)
                    {
                        var cut = new TextCut(i, glyph);

                        return new LineDraft(start, cut, cut, glyph == from ? solid : width + fitted, true);
                    }
                }

                solid = width + own;
            }

            width += own;

            if (piece.MayEndLine)
            {
                best = i + 1;
                bestWidth = solid;
            }
        }

        var end = new TextCut(pieces.Count, 0);

        return new LineDraft(start, end, end, solid, false);
    }

    private static float widthBefore(TextPiece piece, int glyph)
    {
        var width = 0f;

        for (var i = 0; i < glyph; i++)
        {
            width += piece.Word!.Glyphs[i].Advance;
        }

        return width * sizeOf(piece);
    }

    private static float sizeOf(TextPiece piece) => piece.Word!.Width > 0 ? piece.Width / piece.Word.Width : 0;

    /// <summary>The glyph up to which a piece fits into the room.</summary>
    private static int fitting(TextPiece piece, int from, float room, out float fitted)
    {
        var word = piece.Word!;
        var size = sizeOf(piece);
        fitted = 0;

        while (from < word.Glyphs.Length)
        {
            var end = partEnd(word, from);
            var width = 0f;

            for (var i = from; i < end; i++)
            {
                width += word.Glyphs[i].Advance * size;
            }

            if (fitted + width > room)
            {
                break;
            }

            fitted += width;
            from = end;
        }

        return from;
    }

    /// <summary>The end of the least part that can stand in a line of its own. Words that run from right to left stay whole.</summary>
    private static int partEnd(ShapedWord word, int glyph)
    {
        if (word.RightToLeft)
        {
            return word.Glyphs.Length;
        }

        var cluster = word.Glyphs[glyph].Cluster;

        do
        {
            glyph++;
        }
        while (glyph < word.Glyphs.Length && word.Glyphs[glyph].Cluster == cluster);

        return glyph;
    }
}
