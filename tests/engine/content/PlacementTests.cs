/*
 * Checks where placement attributes put an object on a canvas of 400 × 200. Each test builds a
 * parent with one child, turns the child's rectangle into left, top, width and height, and
 * compares that as text. The first places a plain object, the second a used template that has a
 * size of its own.
 */
namespace vrk.engine.tests.content;

public sealed class PlacementTests : ContentFixture
{
    /// <summary>The rectangles are left, top, width and height within a parent of 400 × 200, with y downwards.</summary>
    [Theory]
    [InlineData("", "0 0 400 200")]
    [InlineData("size='100 50'", "150 75 100 50")]
    [InlineData("size='100 50' at='10 20'", "160 95 100 50")]
    [InlineData("anchor='top left' at='22 18' size='100 50'", "22 18 100 50")]
    [InlineData("anchor='bottom right' at='-22 -18' size='100 50'", "278 132 100 50")]
    [InlineData("anchor='right' at='-22 0' size='100 50'", "278 75 100 50")]
    [InlineData("anchor='top left' at='22 18'", "22 18 378 182")]
    [InlineData("anchor='right' at='-22 0'", "0 0 378 200")]
    [InlineData("anchor='top' height='40'", "0 0 400 40")]
    [InlineData("anchor='bottom' height='40' margin='8'", "8 152 384 40")]
    [InlineData("anchor='fill' margin='10 20'", "10 20 380 160")]
    [InlineData("margin='1 2 3 4'", "1 2 396 194")]
    [InlineData("anchor='left' width='25%'", "0 0 100 200")]
    [InlineData("anchor='top left' at='25% 50%' size='50% 10'", "100 100 200 10")]
    [InlineData("anchor='top left' at='22 18' size='100 50' pivot='center'", "22 18 100 50")]
    public void Attributes_PlaceOnACanvas(string attributes, string expected)
    {
        var parent = (RectTransform)Template($"<Template size='400 200'><Object {attributes}/></Template>").Transform;
        var child = (RectTransform)parent.GetChild(0);

        // From the parent's top left corner to the child's, with y upwards. A centred 100 × 50
        // gives -50 + 200 = 150 and 25 - 100 = -75, written as "150 75".
        var corner = child.LocalPosition + new Vector3(child.Rect.XMin - parent.Rect.XMin, child.Rect.YMax - parent.Rect.YMax, 0);
        // Subtracting from 0 turns y downwards and, unlike a minus sign, never yields "-0".
        // Invariant keeps the decimal point in every culture.
        Assert.Equal(expected, FormattableString.Invariant($"{corner.X:0.###} {0 - corner.Y:0.###} {child.Size.X:0.###} {child.Size.Y:0.###}"));
    }

    /// <summary>
    /// What Use leaves out comes from the template: width='200' keeps its height of 50. An anchor
    /// that fills a direction replaces the size there only, so "top fill" gives 400 × 50.
    /// </summary>
    [Theory]
    [InlineData("", "150 75 100 50")]
    [InlineData("at='5 5'", "155 80 100 50")]
    [InlineData("anchor='top left'", "0 0 100 50")]
    [InlineData("anchor='fill'", "0 0 400 200")]
    [InlineData("anchor='top fill'", "0 0 400 50")]
    [InlineData("width='200'", "100 75 200 50")]
    public void Use_CompletesThePlaceOfTheTemplate(string attributes, string expected)
    {
        Write("ui/Button", "<Template size='100 50'/>");
        var parent = (RectTransform)Template($"<Template size='400 200'><Use template='ui/Button' {attributes}/></Template>").Transform;
        var child = (RectTransform)parent.GetChild(0);

        var corner = child.LocalPosition + new Vector3(child.Rect.XMin - parent.Rect.XMin, child.Rect.YMax - parent.Rect.YMax, 0);
        Assert.Equal(expected, FormattableString.Invariant($"{corner.X:0.###} {0 - corner.Y:0.###} {child.Size.X:0.###} {child.Size.Y:0.###}"));
    }
}
