/*
 * Checks a scrolled list that has copies only for the rows near the window and fills the rest of
 * its length with padding. For each test, show writes a template with scroll area, bar, layout and
 * list view, upright or lying, and sets the shared data of 100 objects as the model. scrollTo
 * moves the area and lets some frames pass, since rows, padding and bar react to each other. After
 * that, rows and padding read the result from the live copies and the layout.
 */
using vrk.core.binding.lists;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.binding.lists;

public sealed class PaddedSublistViewTests : IDisposable
{
    private const int rowLength = 10;
    /// <summary>
    /// With 100 rows, the first of 15 active ones can be row 85 at most, which is the 85 in the
    /// cases and the padding below.
    /// </summary>
    private const int activeRows = 15;

    private readonly HeadlessGame game = new();
    private readonly VersionedList<DataComposition> data = new(Enumerable.Range(0, 100).Select(_ => new DataComposition()));

    public void Dispose() => game.Dispose();

    /// <summary>
    /// An upright list is at its start at position 1, a lying one at position 0. Halfway the first
    /// row is 43, about half of the 85 that it can reach.
    /// </summary>
    [Theory]
    [InlineData(true, 1, 0)]
    [InlineData(true, 0.5, 43)]
    [InlineData(true, 0, 85)]
    [InlineData(false, 0, 0)]
    [InlineData(false, 1, 85)]
    public void Rows_AreThoseThatAreScrolledTo(bool isVertical, float position, int first)
    {
        var view = show(isVertical);

        scrollTo(view, position);

        Assert.Equal(data.GetRange(first, activeRows), rows(view));
        // Each row without a copy is replaced by its length in padding. For first = 43 that is 3 +
        // 430 in front and 4 + 420 behind; with the 150 of the active rows this makes 1007, the
        // same total as at any other position.
        Assert.Equal((3 + (first * rowLength), 4 + ((85 - first) * rowLength)), padding(view));
    }

    /// <summary>The rows, the room around them, the area and its bar follow each other, and must come to rest.</summary>
    [Theory]
    [InlineData(true, 0.7)]
    [InlineData(true, 0)]
    [InlineData(false, 0.3)]
    public void Window_IsFullWhereverTheListIsScrolled(bool isVertical, float position)
    {
        var view = show(isVertical);
        scrollTo(view, position);

        var window = area(view).Viewport!;
        var axis = isVertical ? 1 : 0;
        // Places are measured in the window's own space, from its lower or left edge along the
        // axis of the list.
        var places = area(view).Content!.Children.ToArray().Select(row => window.WorldToLocal.TransformPoint(row.Position)[axis] - window.Rect.Min[axis])
            .ToList();

        // New padding changes the content under the scroll area, and this must not push the
        // position away from where it was put.
        Assert.Equal(position, isVertical ? area(view).VerticalPosition : area(view).HorizontalPosition, 0.001);
        // Rows have to reach to within one row length of both edges. In a window of 50 that means
        // one place at 10 or less and one at 40 or more.
        Assert.True(places.Min() <= rowLength && places.Max() >= window.Size[axis] - rowLength, string.Join(' ', places));
    }

    [Fact]
    public void ListThatShrinks_ShowsItsEnd()
    {
        var view = show(isVertical: true);
        scrollTo(view, 0);

        // The list was scrolled to its end at row 85, which is now gone. The last 15 of 20 rows
        // start at 5, with nothing but the additional 4 behind them.
        data.Set(data.GetRange(0, 20));
        game.RunFrames(5);
        Assert.Equal(data.GetRange(5, activeRows), rows(view));
        Assert.Equal((3 + (5 * rowLength), 4), padding(view));

        // With fewer rows than activeRows the start must stop at 0, and only the additional
        // padding is left.
        data.Set(data.GetRange(0, 2));
        game.RunFrames(5);
        Assert.Equal(data, rows(view));
        Assert.Equal((3, 4), padding(view));
    }

    [Fact]
    public void Selection_StaysInTheList()
    {
        var view = show(isVertical: true);
        var content = area(view).Content!;
        var top = content.AnchoredPosition.Y;

        // At the first row a step back changes nothing, as does a step forward at the last one
        // further down.
        view.Event_DecrementCollection();
        Assert.Same(data[0], view.GetSelectedChildData());
        view.Event_IncrementCollection();
        // Selecting the next row also scrolls, by one row length.
        Assert.Equal((data[1], top + rowLength), (view.GetSelectedChildData(), content.AnchoredPosition.Y));

        view.SetSelectedIndex(data[99]);
        view.Event_IncrementCollection();
        Assert.Same(data[99], view.GetSelectedChildData());
        // Data that is not in the list leaves nothing selected, rather than the former row.
        view.SetSelectedIndex(new DataComposition());
        Assert.Null(view.GetSelectedChildData());
    }

    private static ScrollArea area(PaddedSublistView view) => view.GetComponent<ScrollArea>()!;

    private static List<DataComposition> rows(PaddedSublistView view) =>
    [
        .. area(view).Content!.Children.ToArray().Where(row => !row.Object.MarkedForDestruction)
            .Select(row => row.GetComponent<SubscriptionProvider>()!.Data!),
    ];

    private static (float Front, float Back) padding(PaddedSublistView view)
    {
        var layout = area(view).Content!.GetComponent<LinearLayout>()!;
        return layout is ColumnLayout ? (layout.Padding.Top, layout.Padding.Bottom) : (layout.Padding.Left, layout.Padding.Right);
    }

    private void scrollTo(PaddedSublistView view, float position)
    {
        // show gives the area just one of the two bars, so the bar that exists tells the
        // direction.
        if (area(view).VerticalBar.Exists())
        {
            area(view).VerticalPosition = position;
        }
        else
        {
            area(view).HorizontalPosition = position;
        }

        game.RunFrames(5);
    }

    private PaddedSublistView show(bool isVertical)
    {
        // These are the parts of the markup in which the two directions differ. The upright list
        // leaves the area's scroll settings as they are, while the lying one has to swap them.
        var (bar, both, direction, layout, fit, anchor) = isVertical
            ? ("verticalBar", "", "BottomToTop", "ColumnLayout", "height", "anchor='top fill' height='50'")
            : ("horizontalBar", "horizontal='true' vertical='false'", "LeftToRight", "RowLayout", "width", "anchor='left fill' width='50'");
        game.Write("Row", "<Template size='10 10'><SubscriptionProvider/></Template>");
        File.WriteAllText(
            Path.Combine(game.Host.ContentFolder, "List.xml"),
            $"""
            <Template size='50 50'>
              <ScrollArea content='@rows' {bar}='@bar' {both} limit='Hard'/>
              <PaddedSublistView providerInstantiator='@instantiator' layoutGroup='@layout' scrollbar='@bar' rowHeight='{rowLength}'
                                 activeRows='{activeRows}' additionalFrontPadding='3' additionalBackPadding='4'/>
              <Object id='rows' {anchor}>
                <{layout} id='layout'/>
                <FitContent axes='{fit}'/>
                <ProviderInstantiator id='instantiator' defaultPrefab='Row'/>
              </Object>
              <Object size='5 50'><ScrollBar id='bar' direction='{direction}'/></Object>
            </Template>
            """);
        var view = game.Engine.Resources.Load<PaddedSublistView>("List")!.Copy();
        view.Model = data;
        game.RunFrames(5);
        return view;
    }
}
