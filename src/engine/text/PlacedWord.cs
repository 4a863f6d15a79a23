namespace vrk.engine.text;

/// <summary>A word, or the part of it that fits a line, at its place.</summary>
/// <param name="Origin">Index in the text of the word's first character, also when this is a later part of it.</param>
/// <param name="Start">Index of the first character that is shown here.</param>
/// <param name="FirstGlyph">The first glyph that is shown here.</param>
/// <param name="X">The left edge, from the left of the box.</param>
/// <param name="Size">The font size.</param>
/// <param name="RightToLeft">The first character stands on the right.</param>
internal readonly record struct PlacedWord(
    ShapedWord Word, int Look, int Line, int Origin, int Start, int End, int FirstGlyph, int EndGlyph, float X, float Size,
    bool RightToLeft)
{
    public float Width
    {
        get
        {
            var width = 0f;

            for (var i = FirstGlyph; i < EndGlyph; i++)
            {
                width += Word.Glyphs[i].Advance;
            }

            return width * Size;
        }
    }

    /// <summary>The caret's place in front of a character. Inside a glyph of several characters it is shared out.</summary>
    public float CaretX(int index)
    {
        var before = 0f;

        for (var i = FirstGlyph; i < EndGlyph; i++)
        {
            var glyph = Word.Glyphs[i];
            var start = Origin + glyph.Cluster;

            if (start < index)
            {
                var end = clusterEnd(glyph.Cluster);
                before += index >= end ? glyph.Advance : glyph.Advance * (index - start) / (end - start);
            }
        }

        return RightToLeft ? X + Width - before * Size : X + before * Size;
    }

    /// <summary>Whether a caret may stand in front of this character: not within a letter and its accent.</summary>
    public bool IsBoundary(int index)
    {
        for (var i = FirstGlyph; i < EndGlyph; i++)
        {
            if (Origin + Word.Glyphs[i].Cluster == index)
            {
                return true;
            }
        }

        return index == End;
    }

    private int clusterEnd(int cluster)
    {
        var end = End;

        for (var i = FirstGlyph; i < EndGlyph; i++)
        {
            var next = Origin + Word.Glyphs[i].Cluster;

            if (next > Origin + cluster && next < end)
            {
                end = next;
            }
        }

        return end;
    }
}
