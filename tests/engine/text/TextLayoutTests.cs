/*
 * Lays out short texts with one TextEngine and checks what comes back: where lines end, how sizes
 * shrink, what is cut, where the box puts the text, and how indexes and places on the screen
 * translate into each other. Indexes count in layout.Text, which is the text without its markup.
 * Most tests read only numbers from the layout; the last two draw it, one to count allocations and
 * one to compare a picture. Layouts are disposed by the test that made them, the engine by Dispose
 * after the test.
 */
using SkiaSharp;
using vrk.engine.text;
using vrk.testing;

namespace vrk.engine.tests.text;

public sealed class TextLayoutTests : IDisposable
{
    /// <summary>
    /// Given as the height of a box, so that the height limits nothing and a text is broken by
    /// width alone.
    /// </summary>
    private const float endless = float.PositiveInfinity;

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case finds anything that
    /// another has left in this engine.
    /// </summary>
    private readonly TextEngine texts = new();

    /// <summary>A line is as wide as the given room; "|" in the result stands between lines.</summary>
    [Theory]
    [InlineData("Draw two cards", "000000000", "Draw two |cards")]
    [InlineData("one\ntwo\r\n\nfour", "a long line of text", "one|two||four")]
    [InlineData("end\n", "a long line of text", "end|")]
    [InlineData("a well-known rule", "00000000", "a well-|known |rule")]
    [InlineData("gives -1/-1 to it", "0000000", "gives |-1/-1 to it")]
    [InlineData("write an e-mail", "0000000000", "write an |e-mail")]
    [InlineData("Il crie « Oui » !", "000000000", "Il crie |« Oui » !")]
    [InlineData("Вот она — ваша", "0000000", "Вот |она — |ваша")]
    [InlineData("Donaudampfschiff", "0000000", "Donauda|mpfschif|f")]
    [InlineData("<b>Over</b>whelm all", "000000", "Overw|helm all")]
    [InlineData("当此单位攻击时，抽两张牌。", "国国国国国国", "当此单位攻击|时，抽两张|牌。")]
    [InlineData("获得《时间》", "国国国", "获得|《时|间》")]
    [InlineData("", "00000", "")]
    public void Lines_EndWhereReadersExpectIt(string text, string room, string expected)
    {
        // The room is given as a sample string and measured with the same style, so the cases hold
        // whatever width the font has. Nine zeros, for example, hold "Draw two " but not the word
        // after it.
        var width = texts.Measure(room, TextStyle.Default).Width;
        using var layout = texts.Layout(text, TextStyle.Default, new SKSize(width, endless));

        var lines = new List<string>();

        foreach (var line in layout.Lines)
        {
            // The small allowance is for rounding in the sum of the widths.
            Assert.True(line.Width <= width + 0.1f);
            // Start and End are cut from layout.Text, not from the text passed in: for
            // "<b>Over</b>whelm all" the tags are gone and the first line is "Overw". Line breaks
            // belong to no line, so an empty line gives an empty string.
            lines.Add(layout.Text[line.Start..line.End]);
        }

        Assert.Equal(expected, string.Join('|', lines));
    }

    /// <summary>Its letters would come in the wrong order.</summary>
    [Fact]
    public void WordFromRightToLeft_IsNotBroken()
    {
        // Ten units are less than either word needs. A Latin word would be cut to fit here, as
        // "Donaudampfschiff" is above; these stay whole and stick out.
        using var layout = texts.Layout("שלום עולם", TextStyle.Default, new SKSize(10, endless));

        Assert.Equal(["שלום ", "עולם"], layout.Lines.ToArray().Select(line => layout.Text[line.Start..line.End]));
    }

    [Fact]
    public void LinesThatAreLeftOut_TakeNoRoom()
    {
        var style = TextStyle.Default with { MaxLines = 2 };

        // Four lines with room for two must measure like two lines, or a box sized by Measure
        // would have a gap at its end.
        Assert.Equal(texts.Measure("One\nTwo", style).Height, texts.Measure("One\nTwo\nThree\nFour", style).Height);
    }

    [Fact]
    public void Shrinking_FindsTheLargestSizeThatFits()
    {
        const string text = "When you play this unit, deal 2 damage to each enemy unit and draw a card for each that dies.";
        var style = new TextStyle { Size = 40, MinSize = 10 };
        using var layout = texts.Layout(text, style, new SKSize(300, 120));

        // Half a unit away from both limits, so the size was really searched for and is neither
        // Size nor MinSize.
        Assert.InRange(layout.FontSize, 10.5f, 39.5f);
        Assert.True(layout.Bounds.Height <= 120);
        // Proves that the size found is the largest: half a unit more, at the same width of 300,
        // is already higher than 120. This style has no MinSize, so the size measured is the size
        // asked for.
        Assert.True(texts.Measure(text, new TextStyle { Size = layout.FontSize + 0.5f }, 300).Height > 120);

        // Nothing down to MinSize fits into 60 by 40, so the size stops at 10 and the text may
        // overflow.
        using var tooLong = texts.Layout(text, style, new SKSize(60, 40));
        Assert.Equal(10, tooLong.FontSize);
    }

    [Fact]
    public void Ellipsis_EndsWhatDoesNotFit()
    {
        var style = new TextStyle { Ellipsis = true, MaxLines = 2 };
        using var cut = texts.Layout("Draw a card, then discard a card and draw another", style, new SKSize(150, endless));
        using var single = texts.Layout("A long name", style with { Wrap = false }, new SKSize(60, 30));
        using var whole = texts.Layout("Draw a card", style, new SKSize(150, endless));

        Assert.Equal((true, 2), (cut.IsCut, cut.Lines.Length));
        Assert.Equal((true, 1), (single.IsCut, single.Lines.Length));
        // The lower limit shows that as much of the name as possible is kept, not just the
        // ellipsis; the upper one that the ellipsis itself is counted in the 60.
        Assert.InRange(single.Lines[0].Width, 30, 60);
        Assert.False(whole.IsCut);
    }

    [Fact]
    public void Box_AlignsTheTextInIt()
    {
        var style = new TextStyle { Align = TextAlign.Right, VerticalAlign = TextVerticalAlign.Bottom };
        using var low = texts.Layout("Keeper", style, new SKSize(200, 100));
        using var middle = texts.Layout(
            "Keeper", new TextStyle { Align = TextAlign.Center, VerticalAlign = TextVerticalAlign.Middle }, new SKSize(200, 100));

        // Bounds are in the coordinates of the box, so right and bottom alignment end at its size,
        // 200 and 100, and centred text has its middle at 100 and 50.
        Assert.Equal(200, low.Bounds.Right, 0.01);
        Assert.Equal(100, low.Bounds.Bottom, 0.01);
        Assert.Equal(100, middle.Bounds.MidX, 0.01);
        Assert.Equal(50, middle.Bounds.MidY, 0.01);
    }

    [Theory]
    [InlineData("Draw <b>two</b> cards,\nthen discard one of them")]
    [InlineData("当此单位攻击时，抽两张牌。")]
    [InlineData("Cafe\u0301 <img=gold> Ёжик")]
    [InlineData("Extraordinarilylong words")]
    [InlineData("שלום עולם")]
    public void Caret_GoesWhereOneClicks(string text)
    {
        using var layout = texts.Layout(text, TextStyle.Default, new SKSize(120, endless));

        for (var index = 0; index <= layout.Text.Length; index++)
        {
            var caret = layout.CaretAt(index);
            // There and back: the caret's place for an index, clicked at half its height, must
            // give that index again. The accent, at index 4 of its sample, is left out of the
            // comparison.
            var found = layout.IndexAt(caret.X, (caret.Top + caret.Bottom) / 2);

            // Between a letter and its accent there is no place for it.
            Assert.Equal(index < layout.Text.Length && layout.Text[index] == '\u0301' ? found : index, found);
        }

        for (var line = 0; line < layout.Lines.Length; line++)
        {
            // A click far to the right must stay in its line. At a soft break the end of one line
            // and the start of the next lie side by side in the text, so a wrong index would put
            // the caret one line lower.
            var end = layout.IndexAt(10000, (layout.Lines[line].Top + layout.Lines[line].Bottom) / 2);
            Assert.Equal(line, layout.CaretAt(end).Line);
        }
    }

    [Fact]
    public void Range_IsCoveredByOneRectangleForEachLine()
    {
        using var layout = texts.Layout("Draw two cards", TextStyle.Default, new SKSize(100, endless));
        var found = new List<SKRect>();
        // From 5 up to but not including 11 is "two ca", which the width of 100 spreads over two
        // lines: the first rectangle begins at the caret of 5, the second at the left edge and
        // ends at the caret of 11.
        layout.AddRectangles(5, 11, found);

        Assert.Equal(2, found.Count);
        Assert.Equal(layout.CaretAt(5).X, found[0].Left);
        Assert.Equal(0, found[1].Left);
        Assert.Equal(layout.CaretAt(11).X, found[1].Right);
        Assert.Equal(layout.Lines[1].Top, found[1].Top);
    }

    [Fact]
    public void CharacterWithoutAFont_IsABoxAndReportedOnce()
    {
        // Made before the layouts, since the warning is expected in the log of this game.
        using var game = new HeadlessGame();
        using var one = texts.Layout("a\U0010FFFDb", TextStyle.Default);
        using var two = texts.Layout("\U0010FFFD again", TextStyle.Default);

        // The character takes two chars, so it lies between the carets 1 and 3; a width above 5
        // shows that something stands there.
        Assert.True(one.CaretAt(3).X - one.CaretAt(1).X > 5);
        Assert.Equal(["Warning: No font has the character U+10FFFD; a box stands in for it."], game.Log);
    }

    [Fact]
    public void Threads_ShareTheFonts()
    {
        var style = new TextStyle { Size = 25, MinSize = 12 };
        // The numbers repeat after 100 values of i, so 2000 layouts share 100 texts and threads
        // often ask for the same one at once.
        string sentence(int i) => $"Card {i % 50}: deal {i * 7 % 100} damage, draw {i % 50}, 抽{i % 50}张牌 <b>Wächter {i % 50}</b>";

        var widths = new float[2000];
        // Each round writes only its own element of widths, so the test needs no lock.
        Parallel.For(0, widths.Length, i =>
        {
            using var layout = texts.Layout(sentence(i), style, new SKSize(300, 60));
            widths[i] = layout.Bounds.Width;
        });

        using var fresh = new TextEngine();

        // Steps of 17 have no factor in common with 100, so the 118 rounds meet all 100 texts. The
        // widths must match exactly, as one thread with a new engine gets them.
        for (var i = 0; i < widths.Length; i += 17)
        {
            using var layout = fresh.Layout(sentence(i), style, new SKSize(300, 60));
            Assert.Equal(layout.Bounds.Width, widths[i]);
        }
    }

    [Fact]
    public void Drawing_AllocatesNothing()
    {
        using var layout = texts.Layout("Give a unit <color=00FF00>+1/+3</color> and <b>Endurance</b>", TextStyle.Default);
        using var surface = SKSurface.Create(new SKImageInfo(400, 40));
        using var paint = new SKPaint();
        var canvas = surface.Canvas;
        // Drawn once before counting, so that what is made on first use doesn't count.
        layout.Draw(canvas, 0, 0, paint);

        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                layout.Draw(canvas, 0, 0, paint);
            }
        }));
    }

    [Fact]
    public void Picture_OfManyLanguages()
    {
        string[] samples =
        [
            "<b>Overwhelm</b>. When this hits the enemy player, <i>draw a card</i>. <color=5FB37A>+2/+2</color>",
            "Lorsque vous jouez un sort, « Récolte » ! Cœur, garçon, Noël ; déjà vu ?",
            "Infligge 2 danni: perché è già così più forte.",
            "Übermächtige Großfüchse schwören „Rache“ – für immer!",
            "¿Cuándo atacará el niño? ¡Añade un dragón a tu mano!",
            "Não há ações: coração, maçã, água e um avô.",
            "Όταν αυτή η μονάδα επιτίθεται, τράβα μία κάρτα.",
            "İyi günler! Işık ve gölge: çığ, şövalye, ılık ırmak.",
            "Когда этот боец атакует, возьмите карту. Ёжик, объём.",
        ];
        using var surface = SKSurface.Create(new SKImageInfo(780, 420));
        using var paint = new SKPaint { Color = new SKColor(0xFFF2EDE4) };
        surface.Canvas.Clear(new SKColor(0xFF1B202D));

        for (var i = 0; i < samples.Length; i++)
        {
            // The samples fill a grid of three by three: the column chooses the horizontal
            // alignment, the row the vertical one. Cells are 260 by 140 with boxes of 240 by 120,
            // so sample 5 is drawn at 530, 150.
            var style = new TextStyle
            {
                Size = 24, MinSize = 14, Align = (TextAlign)(i % 3), VerticalAlign = (TextVerticalAlign)(i / 3),
            };
            using var layout = texts.Layout(samples[i], style, new SKSize(240, 120));
            layout.Draw(surface.Canvas, 10 + i % 3 * 260, 10 + i / 3 * 140, paint);
        }

        using var image = surface.Snapshot();
        ImageCheck.Matches("text-languages", image);
    }

    public void Dispose() => texts.Dispose();
}
