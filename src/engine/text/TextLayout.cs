using SkiaSharp;

namespace vrk.engine.text;

/// <summary>
/// A text set into a box: where every glyph, line and picture stands. Never changes, can be drawn from any thread, at
/// any scale, in any colour, without allocating. Whoever asked for it keeps it and disposes it.
/// <para>Lengths are in canvas units from the upper left corner of the box, downwards. A box without a limit is as large
/// as the text.</para>
/// </summary>
public sealed class TextLayout : IDisposable
{
    private readonly TextLine[] lines;
    private readonly TextPicture[] pictures;
    private readonly PlacedWord[] words;
    private readonly TextRun[] runs;

    internal TextLayout(
        string text, float fontSize, SKRect bounds, bool isCut,
        TextLine[] lines, TextPicture[] pictures, PlacedWord[] words, TextRun[] runs)
    {
        Text = text;
        FontSize = fontSize;
        Bounds = bounds;
        IsCut = isCut;
        this.lines = lines;
        this.pictures = pictures;
        this.words = words;
        this.runs = runs;
    }

    /// <summary>The characters that are shown, without marks; U+2001 stands for a picture. All indexes count in it.</summary>
    public string Text { get; }

    /// <summary>The size that the text was set in, after shrinking.</summary>
    public float FontSize { get; }

    /// <summary>What the text covers of its box.</summary>
    public SKRect Bounds { get; }

    /// <summary>Whether lines or characters were left out.</summary>
    public bool IsCut { get; }

    /// <summary>Whether a word had to be broken because no line was wide enough.</summary>
    public bool IsBroken => Array.Exists(words, static word => word.FirstGlyph > 0);

    public ReadOnlySpan<TextLine> Lines => lines;

    public ReadOnlySpan<TextPicture> Pictures => pictures;

    /// <summary>
    /// Draws the glyphs with the box's upper left corner at the given point. Stretches with a colour of their own take
    /// the paint's opacity only; the pictures are left to the caller.
    /// </summary>
    public void Draw(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        foreach (ref readonly var run in runs.AsSpan())
        {
            if (run.Color is not { } own)
            {
                canvas.DrawText(run.Glyphs, x, y, paint);

                continue;
            }

            var color = paint.Color;
            paint.Color = own.WithAlpha((byte)(own.Alpha * color.Alpha / 255));
            canvas.DrawText(run.Glyphs, x, y, paint);
            paint.Color = color;
        }
    }

    /// <summary>Where the caret stands in front of a character, or after the last one.</summary>
    public TextCaret CaretAt(int index)
    {
        index = Math.Clamp(index, 0, Text.Length);
        var number = lines.Length - 1;

        while (number > 0 && lines[number].Start > index)
        {
            number--;
        }

        ref readonly var line = ref lines[number];
        var x = line.X;

        foreach (ref readonly var word in words.AsSpan())
        {
            if (word.Line == number && word.Start <= index && index <= word.End)
            {
                x = word.CaretX(index);

                // At a seam the caret belongs to the word that it stands in front of.
                if (index < word.End)
                {
                    break;
                }
            }
        }

        return new TextCaret(x, line.Top, line.Bottom, number);
    }

    /// <summary>The character that a caret put at this point stands in front of.</summary>
    public int IndexAt(float x, float y)
    {
        var number = 0;

        while (number < lines.Length - 1 && y >= lines[number].Bottom)
        {
            number++;
        }

        var nearest = lines[number].Start;
        var distance = float.MaxValue;

        foreach (ref readonly var word in words.AsSpan())
        {
            if (word.Line != number)
            {
                continue;
            }

            for (var index = word.Start; index <= word.End; index++)
            {
                // The end of a wrapped line is the start of the next: a caret there would jump down.
                if (!word.IsBoundary(index) || (number < lines.Length - 1 && index == lines[number + 1].Start))
                {
                    continue;
                }

                var away = Math.Abs(word.CaretX(index) - x);

                if (away < distance)
                {
                    distance = away;
                    nearest = index;
                }
            }
        }

        return nearest;
    }

    /// <summary>
    /// Adds the rectangles that cover some characters to a list: one for each line, for selections and links.
    /// </summary>
    public void AddRectangles(int start, int end, List<SKRect> rectangles)
    {
        for (var number = 0; number < lines.Length; number++)
        {
            ref readonly var line = ref lines[number];
            var left = float.MaxValue;
            var right = float.MinValue;

            foreach (ref readonly var word in words.AsSpan())
            {
                var from = Math.Max(start, word.Start);
                var to = Math.Min(end, word.End);

                if (word.Line == number && from < to)
                {
                    var a = word.CaretX(from);
                    var b = word.CaretX(to);
                    left = Math.Min(left, Math.Min(a, b));
                    right = Math.Max(right, Math.Max(a, b));
                }
            }

            if (left <= right)
            {
                rectangles.Add(new SKRect(left, line.Top, right, line.Bottom));
            }
        }
    }

    public void Dispose()
    {
        foreach (var run in runs)
        {
            run.Glyphs.Dispose();
        }
    }
}
