/*
 * Opens a drop-down by mouse and keys and checks what is chosen, what is told, and that nothing of
 * the list remains once it is closed. The constructor builds the scene for all tests: panel,
 * choice, list, rows and one row as the pattern. Opening puts a row for each option beside the
 * pattern, and closing takes them away again. The button below counts the clicks that reach it,
 * which shows whether an open list covers it and a closed one doesn't.
 */
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.ui;

/// <summary>
/// A drop-down at the top of a panel that cuts off what is below it and under which a button lies. The list would be
/// 120 high, with rows of 30.
/// </summary>
public sealed class DropDownTests : IDisposable
{
    private readonly UiScreen screen = new();
    private readonly DropDown choice;
    private readonly RectTransform list;
    private readonly List<int> changes = [];
    private int clicks;

    public DropDownTests()
    {
        var panel = screen.Add<Clip>("panel", 100, 100, 300, 50);
        choice = screen.Add<DropDown>("choice", 0, 0, 200, 40, panel);
        choice.Label = screen.Add<Text>("label", 0, 0, 200, 40, choice);
        choice.Options.AddRange(["one", "two", "three"]);
        choice.OnChanged.AddListener(changes.Add);

        list = (RectTransform)screen.Add<ScrollArea>("list", 0, 0, 200, 120, choice).Transform;
        (list.AnchorMin, list.AnchorMax, list.Pivot, list.AnchoredPosition) = (default, default, new Vector2(0, 1), default);
        var rows = screen.Add<ColumnLayout>("rows", 0, 0, 200, 0, list);
        // Starts without height and grows with its rows, so the list can learn how much room they
        // need.
        rows.Object.AddComponent<FitContent>().Axes = Axes.Height;
        list.Object.GetComponent<ScrollArea>()!.Content = (RectTransform)rows.Transform;
        choice.Item = screen.Add<DropDownItem>("row", 0, 0, 200, 30, rows);
        choice.Item.Label = screen.Add<Text>("text", 0, 0, 200, 30, choice.Item);
        choice.List = list;
        screen.Add<Button>("below", 100, 150, 200, 100).OnClick.AddListener(() => clicks++);
        // Add made the control run before it had a label, a pattern and a list. Off and on again,
        // it starts with all of them, showing "one" and hiding the list.
        choice.Enabled = false;
        choice.Enabled = true;
    }

    public void Dispose() => screen.Dispose();

    [Fact]
    public void Choice_IsMadeInAListOverEverything()
    {
        Assert.Equal(("one", false), (choice.Label!.Value, list.Object.ActiveSelf));
        screen.Input.Click(choice);
        // Three rows of 30 need only 90, so the list is made lower than its 120.
        Assert.Equal((true, 90, "two"), (choice.IsOpen, list.Size.Y, rowAt(1).Label!.Value));

        // This row lies over the button and outside the panel that clips. It must take the click
        // all the same, so the button's count stays at 0.
        screen.Input.Click(rowAt(1));
        Assert.Equal(("two", false, 1, 0), (choice.Label.Value, choice.IsOpen, changes.Single(), clicks));
        // Only the pattern is left among the rows.
        Assert.Equal(1, choice.Item!.Transform.Parent!.ChildCount);

        screen.Input.Click(choice);
        // A click elsewhere closes the list without a choice, so there is still one change. The
        // next click reaches the button again.
        screen.Input.Click(700, 50);
        Assert.Equal((false, 1), (choice.IsOpen, changes.Count));
        screen.Input.Click(200, 400);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Keys_OpenChooseAndClose()
    {
        screen.Input.GoTo(choice);
        screen.Input.Press(Key.Return);
        screen.Input.Press(Key.DownArrow);
        screen.Input.Press(Key.DownArrow);
        screen.Input.Press(Key.DownArrow);
        // Three steps down end at the last of the three rows, option 2. After the choice the
        // selection is back at the drop-down, so keys go on from there.
        screen.Input.Press(Key.Return);
        Assert.Equal((2, choice.Object), (changes.Single(), screen.Events.Selected));

        screen.Input.Press(Key.Return);
        screen.Input.Press(Key.Escape);
        Assert.Equal((false, choice.Object), (choice.IsOpen, screen.Events.Selected));

        screen.Input.Press(Key.Return);
        // The selection leaves the rows for the drop-down itself, and Escape must close the list
        // from there too.
        screen.Input.GoTo(choice);
        screen.Input.Press(Key.Escape);
        Assert.False(choice.IsOpen);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GoneWhileOpen_ItLeavesNothingBehind(bool destroyed)
    {
        screen.Input.Click(choice);
        // Kept from before, since the row can't be looked up once the drop-down is gone.
        var row = rowAt(0);

        if (destroyed)
        {
            choice.Object.Destroy();
        }
        else
        {
            choice.SetActive(false);
        }

        screen.Game.RunFrame();
        Assert.False(row.Exists());
        Assert.Null(screen.Events.Selected);
        screen.Input.Click(200, 400);
        Assert.Equal(1, clicks);

        if (!destroyed)
        {
            choice.SetActive(true);
            Assert.Equal((false, false), (choice.IsOpen, list.Object.ActiveSelf));
        }
    }

    [Fact]
    public void NearTheBottom_TheListOpensUpwards()
    {
        ((RectTransform)choice.Transform.Parent!).AnchoredPosition = new Vector2(100, -540);
        screen.Input.Click(choice);
        // The choice reaches from 60 down to 20, which leaves no room for 90 below it. The list
        // therefore stands on its upper edge and ends at 150.
        Assert.Equal(60, screen.Input.PointOf(choice).Y + 20, 0.1);
        Assert.Equal(60 + 90, list.TransformPoint(new Vector3(list.Rect.Max, 0)).Y, 0.1);
    }

    /// <summary>
    /// The pattern is the first child of the rows, so option 0 is child 1.
    /// </summary>
    private DropDownItem rowAt(int option) => choice.Item!.Transform.Parent!.GetChild(option + 1).Object.GetComponent<DropDownItem>()!;
}
