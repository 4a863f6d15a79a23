/*
 * Turns placed words into text runs of one colour each. Collect sends the glyphs through add into
 * groups of equal face, size, slant and colour, and build then joins the groups of one colour in a
 * single blob. Groups, run list and blob builder are reused from call to call, so calls must not
 * overlap.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace vrk.engine.text;

/// <summary>Gathers the glyphs of a layout so that one call draws all that have the same colour.</summary>
internal sealed class GlyphCollector : IDisposable
{
    /// <summary>
    /// Skew with y pointing down: a point 10 above the baseline has y -10 and moves 2 to the right.
    /// </summary>
    private const float italicSlant = -0.2f;

    private readonly SKTextBlobBuilder builder = new();
    private readonly List<Group> groups = [];
    private readonly List<TextRun> runs = [];
    /// <summary>
    /// Groups below this index belong to the current call; the rest wait to be reused.
    /// </summary>
    private int used;

    public TextRun[] Collect(List<PlacedWord> words, List<TextLine> lines, Paragraph paragraph)
    {
        used = 0;
        runs.Clear();

        foreach (var word in words)
        {
            add(word, lines[word.Line].Baseline, paragraph.LookOf(word.Look));
        }

        // Groups coloured red, blue, red give two runs: build(0) takes the third along, which is
        // then skipped.
        for (var i = 0; i < used; i++)
        {
            if (!groups[i].IsBuilt)
            {
                runs.Add(build(i));
            }
        }

        return [.. runs];
    }

    public void Dispose() => builder.Dispose();

    private void add(PlacedWord word, float baseline, TextLook look)
    {
        var x = word.X;
        Group? group = null;

        for (var i = word.FirstGlyph; i < word.EndGlyph; i++)
        {
            var glyph = word.Word.Glyphs[i];
            var face = word.Word.Faces[glyph.Face];

            // Size and look hold for the whole word, so only the first glyph or a change of face
            // needs a lookup.
            if (group?.Face != face)
            {
                group = groupFor(face, look, word.Size);
            }

            group.Ids.Add(glyph.Id);
            // Glyph measures are parts of the font size: at size 20 an advance of 0.5 moves x by
            // 10.
            group.Positions.Add(new SKPoint(x + glyph.X * word.Size, baseline + glyph.Y * word.Size));
            x += glyph.Advance * word.Size;
        }
    }

    private Group groupFor(FontFace face, TextLook look, float size)
    {
        for (var i = 0; i < used; i++)
        {
            var known = groups[i];

            if (known.Face == face && known.Size == size && known.Italic == look.Italic && known.Color == look.Color)
            {
                return known;
            }
        }

        if (used == groups.Count)
        {
            groups.Add(new Group());
        }

        var group = groups[used++];
        group.Begin(face, look, size);

        return group;
    }

    private TextRun build(int first)
    {
        var color = groups[first].Color;

        // No earlier group has this colour, or its build would have taken this one along.
        for (var i = first; i < used; i++)
        {
            var group = groups[i];

            if (group.Color == color)
            {
                using var font = new SKFont(group.Face.Typeface, group.Size, 1, group.Italic ? italicSlant : 0)
                {
                    // Glyphs stand where the layout put them, the same at every scale.
                    Subpixel = true,
                    LinearMetrics = true,
                    Hinting = SKFontHinting.None,
                    Edging = SKFontEdging.Antialias,
                    Embolden = group.Face.Embolden,
                };
                builder.AddPositionedRun(
                    CollectionsMarshal.AsSpan(group.Ids), font, CollectionsMarshal.AsSpan(group.Positions));
                group.IsBuilt = true;
            }
        }

        // Not null, since a group gets a glyph as soon as it is made. Build also empties the
        // builder for the next run.
        return new TextRun(builder.Build()!, color);
    }

    private sealed class Group
    {
        public readonly List<ushort> Ids = [];
        public readonly List<SKPoint> Positions = [];
        public FontFace Face = null!;
        public float Size;
        public bool Italic;
        public SKColor? Color;
        public bool IsBuilt;

        public void Begin(FontFace face, TextLook look, float size)
        {
            Ids.Clear();
            Positions.Clear();
            Face = face;
            Size = size;
            Italic = look.Italic;
            Color = look.Color;
            IsBuilt = false;
        }
    }
}
