/*
 * Checks how text with marks is laid out: which marks are obeyed, which stay as text, and how
 * escaped words, pictures and colours come out. Each test lays out a source string with the shared
 * TextEngine and looks at the resulting text, bounds, caret positions or drawn pixels. Layouts are
 * disposed within their test, before the engine.
 */
using SkiaSharp;
using vrk.engine.text;

namespace vrk.engine.tests.text;

public sealed class MarkupTests : IDisposable
{
    private readonly TextEngine texts = new();

    /// <summary>
    /// Unknown, malformed or unfinished marks stay visible, closing marks without an opening one
    /// vanish, and a mark left open holds to the end.
    /// </summary>
    [Theory]
    [InlineData("<b>Warcry</b>: <i>draw</i> a <color=#FF0000>card</color>", "Warcry: draw a card")]
    [InlineData("<color=00FF00><b>+2</b></color> <size=30>big</size> <size=80%>small</size>", "+2 big small")]
    [InlineData("2 < 3, a <b b> c <unknown> <color=red> <size=x> <>", "2 < 3, a <b b> c <unknown> <color=red> <size=x> <>")]
    [InlineData("no end <b>bold <color=00FF00", "no end bold <color=00FF00")]
    [InlineData("</b></color></i></size>crossed <b><i>x</b></i>", "crossed x")]
    [InlineData("<img gold> <img=gold", "<img gold> <img=gold")]
    public void KnownMarks_AreObeyed_AndTheRestIsText(string source, string shown)
    {
        using var layout = texts.Layout(source, TextStyle.Default);
        // The same source with markup switched off must come through unchanged.
        using var plain = texts.Layout(source, new TextStyle { Markup = false });

        Assert.Equal(shown, layout.Text);
        Assert.Equal(source, plain.Text);
    }

    [Fact]
    public void OthersWords_StandAsTheyAre_WhereverTheyAreShown()
    {
        const string written = "<b>Aggro</b> <3 <img=gold/> <size=90>";
        using var plain = texts.Layout(written, new TextStyle { Markup = false });

        foreach (var style in new[] { TextStyle.Default, new TextStyle { Markup = false } })
        {
            // Escaping twice must look like not escaping at all, whether or not the style obeys
            // marks.
            using var shown = texts.Layout(Markup.Escape(Markup.Escape(written)), style);
            // U+2060 is the word joiner, which has no width. It is taken out before the texts are
            // compared, and the equal bounds show that it takes no room.
            Assert.Equal(plain.Text, shown.Text.Replace("\u2060", ""));
            Assert.Equal(plain.Bounds, shown.Bounds);
        }
    }

    [Theory]
    [InlineData("a<img=gold>b")]
    [InlineData("a<img  = gold //>b")]
    public void Picture_TakesASquareInTheLine(string source)
    {
        using var layout = texts.Layout(source, new TextStyle { Size = 40 });

        // The picture counts as one character: "a" is 0, the picture 1 and "b" 2. It therefore
        // lies between carets 1 and 2, and its sides equal the text size of 40. Spaces and slashes
        // around the name do not belong to it.
        var picture = Assert.Single(layout.Pictures.ToArray());
        Assert.Equal(("gold", 1), (picture.Name, picture.Index));
        Assert.Equal(layout.CaretAt(1).X, picture.Bounds.Left, 0.01);
        Assert.Equal(layout.CaretAt(2).X, picture.Bounds.Right, 0.01);
        Assert.Equal(new SKSize(40, 40), picture.Bounds.Size);
    }

    [Fact]
    public void OwnColour_TakesOnlyTheOpacityOfThePaint()
    {
        using var layout = texts.Layout("█<color=00FF00>█</color>█", new TextStyle { Size = 40 });
        using var surface = SKSurface.Create(new SKImageInfo(120, 48));
        using var paint = new SKPaint { Color = new SKColor(255, 0, 0, 128) };
        layout.Draw(surface.Canvas, 0, 0, paint);
        using var image = surface.Snapshot();
        using var pixels = SKBitmap.FromImage(image);

        // Looks 12 pixels to the right of the character's caret, inside the solid block and clear
        // of its smoothed edges.
        SKColor at(int character) => pixels.GetPixel((int)(layout.CaretAt(character).X + 12), 24);

        Assert.Equal(new SKColor(255, 0, 0, 128), at(0));
        // The mark replaces the red of the paint but keeps its opacity of 128.
        Assert.Equal(new SKColor(0, 255, 0, 128), at(1));
        Assert.Equal(new SKColor(255, 0, 0, 128), at(2));
        // Drawing must leave the caller's paint as it was.
        Assert.Equal(new SKColor(255, 0, 0, 128), paint.Color);
    }

    public void Dispose() => texts.Dispose();
}
