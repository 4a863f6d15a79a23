/*
 * Plays one toolkit page through the mouse and checks which cards exist, which are selected and
 * what a tooltip says. The constructor opens the page for each test, and the helpers look the
 * cards up anew on every call, because dragging and scrolling change which indexes are shown.
 */
using vantrel.scenes;
using vrk.core.ui.lists;
using vrk.core.ui.viewports;
using vrk.engine.drawing;

namespace vantrel.tests.ui.lists;

/// <summary>Plays the page of test/Toolkit on which cards lie behind a pane.</summary>
public sealed class WindowPageTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public WindowPageTests()
    {
        game.Open("test/Toolkit");
        game.Input.Click(game.All<Text>().Single(static text => text.Value == "Window"));
        game.RunFrames(2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Cards_AreTurnedAndMovedThroughTheWindow_AndMadeOnlyWhereItShowsThem()
    {
        Assert.Equal([0, 1, 2, 3, 4, 5], shown());
        game.Input.MoveMouse(game.Input.PointOf(card(1)));
        game.RunFrames(20);
        Assert.StartsWith("<b>Behind the pane", game.Texts("TooltipArea").Single());

        // Only one card is selected at a time: pressing 0 after 3 leaves 0 alone, and pressing 0
        // again leaves none.
        game.Input.Click(card(3));
        Assert.True(card(3).Selected);
        game.Input.Click(card(0));
        Assert.Equal([0], selected());
        game.Input.Click(card(0));
        Assert.Empty(selected());

        // The drag begins and ends on cards, yet must not count as a click on either, so nothing
        // is selected afterwards.
        game.Input.Drag(card(4), card(0));
        Assert.Contains(8, shown());
        Assert.DoesNotContain(0, shown());
        Assert.Empty(selected());

        game.Input.MoveMouse(game.Input.PointOf(card(4)));
        game.Input.Scroll(-1);
        game.Input.Scroll(-1);
        game.Input.Scroll(-1);
        Assert.Equal(1, game.Find<ViewportScroll>("Pane").Scroll.Y);
        Assert.Contains(11, shown());

        game.Find<ItemList>("Shelf").SetData(null);
        game.RunFrame();
        Assert.Empty(shown());
    }

    /// <summary>
    /// Single throws where the index isn't shown or is shown twice, so ask only for cards now in
    /// the window.
    /// </summary>
    private CaseCard card(int index) => game.All<CaseCard>().Single(card => card.ActiveAndEnabled && card.Index == index);

    private IEnumerable<int> shown() => game.All<CaseCard>().Where(static card => card.ActiveAndEnabled).Select(static card => card.Index).Order();

    /// <summary>
    /// Hidden cards count here too, unlike in shown().
    /// </summary>
    private IEnumerable<int> selected() => game.All<CaseCard>().Where(static card => card.Selected).Select(static card => card.Index);
}
