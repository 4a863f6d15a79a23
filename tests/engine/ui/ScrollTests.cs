/*
 * Checks how a ScrollArea moves its contents by mouse, touch, wheel, bar, keys and code, and when
 * a press still counts as a click. The constructor builds the list anew for each test and lets it
 * settle, so tests start at the top with sizes worked out. Contents of 500 in a window of 200
 * leave 300 to scroll: AnchoredPosition.Y runs from 0 at the top to 300 at the end, while
 * VerticalPosition runs from 1 down to 0. Device events are queued between frames and take effect
 * in the next one, so the order of moves and RunFrame calls matters.
 */
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.ui;

/// <summary>A list of 10 buttons, each 50 high, seen through a window that is 200 high.</summary>
public sealed class ScrollTests : IDisposable
{
    private readonly UiScreen screen = new();
    private readonly ScrollArea area;
    private readonly RectTransform content;
    private readonly List<Button> rows = [];
    /// <summary>
    /// Shared by the listeners of the ten rows, so it shows that something was clicked but not
    /// which row.
    /// </summary>
    private int clicks;

    public ScrollTests()
    {
        area = screen.Add<ScrollArea>("area", 100, 100, 300, 200);
        area.Object.AddComponent<Clip>();
        content = (RectTransform)screen.Add<ColumnLayout>("content", 0, 0, 300, 0, area).Transform;
        // The contents start with a height of 0 and get their 500 from the rows, so adding or
        // removing rows changes how far the area can scroll.
        content.Object.AddComponent<FitContent>().Axes = Axes.Height;
        area.Content = content;

        for (var i = 0; i < 10; i++)
        {
            rows.Add(screen.Add<Button>($"row {i}", 0, 0, 300, 50, content));
            rows[i].OnClick.AddListener(() => clicks++);
        }

        screen.Game.Settle();
    }

    public void Dispose() => screen.Dispose();

    [Fact]
    public void DragThatBeginsOnAButton_ScrollsAndDoesNotClick()
    {
        // Without inertia the contents stop where the drag ends, two rows of 50 further.
        area.Inertia = false;
        screen.Input.Drag(rows[3], rows[1]);
        Assert.Equal((100, 0), ((int)content.AnchoredPosition.Y, clicks));
        // The row has moved along with the pointer, so the pointer is still over it after the
        // release.
        Assert.Equal((ControlState.Hover, false), (rows[3].CurrentState, area.IsDragged));

        screen.Input.Click(rows[4]);
        Assert.Equal(1, clicks);

        // Over the end it gives way, and comes back.
        screen.Game.Host.Devices.Press(PointerButton.Left);
        screen.Game.RunFrame();
        screen.Game.Host.Devices.MoveMouse(new Vector2(250, 40));
        screen.Game.RunFrame();
        // The pointer goes down by about 335 from an offset of 100, which would give -235 if the
        // contents followed it fully. Beyond the end they follow only in part.
        Assert.InRange(content.AnchoredPosition.Y, -200, -10);
        screen.Game.Host.Devices.Release(PointerButton.Left);
        screen.Game.Settle();
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01);
    }

    /// <summary>A fingertip rolls by a millimeter or two while it taps. On a fine screen these are many pixels.</summary>
    [Theory]
    [InlineData(96, 8)]
    [InlineData(288, 24)]
    public void TapThatTrembles_IsNoDrag(float dotsPerInch, float way)
    {
        screen.Game.Host.Screen.DotsPerInch = dotsPerInch;
        var (devices, place) = (screen.Game.Host.Devices, screen.Input.PointOf(rows[1]));
        devices.Touch(1, TouchPhase.Began, place);
        screen.Game.RunFrame();
        devices.Touch(1, TouchPhase.Moved, place + new Vector2(0, way));
        screen.Game.RunFrame();
        devices.Touch(1, TouchPhase.Ended, place + new Vector2(0, way));
        screen.Game.RunFrame();
        Assert.Equal((1, 0), (clicks, (int)content.AnchoredPosition.Y));
    }

    /// <summary>What lies under the finger by then is nothing that the player has aimed at.</summary>
    [Fact]
    public void TapThatHoldsUpTheList_PressesNone()
    {
        var (devices, place) = (screen.Game.Host.Devices, screen.Input.PointOf(rows[3]));
        devices.Touch(1, TouchPhase.Began, place);

        // Starting with a frame lets the touch begin in a frame of its own, and the steps of 20
        // give the list the speed that keeps it moving after the finger is lifted.
        for (var way = 0; way < 100; way += 20)
        {
            screen.Game.RunFrame();
            devices.Touch(1, TouchPhase.Moved, place + new Vector2(0, way));
        }

        devices.Touch(1, TouchPhase.Ended, place + new Vector2(0, 80));
        screen.Game.RunFrames(5);
        // The rest of the test needs a list that is still moving. Were it at rest, the first tap
        // would be an ordinary click.
        Assert.True(area.IsMoving);

        // The first tap only stops the list. The second finds it at rest and presses the row.
        tap();
        Assert.Equal((false, 0), (area.IsMoving, clicks));
        tap();
        Assert.Equal(1, clicks);

        void tap()
        {
            devices.Touch(1, TouchPhase.Began, place);
            screen.Game.RunFrame();
            devices.Touch(1, TouchPhase.Ended, place);
            screen.Game.RunFrame();
        }
    }

    /// <summary>
    /// The first finger owns the drag until it is lifted. The second one moves by 15 meanwhile, and
    /// the offset must still be the 60 of the first alone.
    /// </summary>
    [Fact]
    public void PalmThatComesToTheList_LeavesItToTheFinger()
    {
        var (devices, place) = (screen.Game.Host.Devices, screen.Input.PointOf(rows[3]));
        touch(1, TouchPhase.Began, 0);
        touch(1, TouchPhase.Moved, 40);
        touch(2, TouchPhase.Began, 0);
        touch(2, TouchPhase.Moved, 15);
        touch(2, TouchPhase.Ended, 15);
        touch(1, TouchPhase.Moved, 60);
        Assert.Equal((60, 0), ((int)content.AnchoredPosition.Y, clicks));

        void touch(int finger, TouchPhase phase, float way)
        {
            devices.Touch(finger, phase, place + new Vector2(0, way));
            screen.Game.RunFrame();
        }
    }

    /// <summary>
    /// Eight steps of 10 take the contents to 80. One frame after the release they must be a little
    /// beyond that, and in the end well beyond it but short of the limit of 300, so that they slow
    /// down by themselves.
    /// </summary>
    [Fact]
    public void QuickDrag_GoesOnForAWhile()
    {
        var devices = screen.Game.Host.Devices;
        screen.Input.MoveMouse(250, 320);
        devices.Press(PointerButton.Left);

        for (var y = 330; y <= 400; y += 10)
        {
            screen.Game.RunFrame();
            devices.MoveMouse(new Vector2(250, y));
        }

        screen.Game.RunFrame();
        devices.Release(PointerButton.Left);
        screen.Game.RunFrame();
        Assert.InRange(content.AnchoredPosition.Y, 81, 95);
        screen.Game.Settle();
        Assert.InRange(content.AnchoredPosition.Y, 150, 299);
    }

    /// <summary>1 is the top. What is set holds at once, also when the contents have just grown.</summary>
    [Fact]
    public void Position_CanBeSetAndHeard()
    {
        var heard = new List<float>();
        area.OnChanged.AddListener(position => heard.Add(position.Y));
        area.VerticalPosition = 0;
        // Setting the same position again must not be heard, which is why the list below has a
        // single entry.
        area.VerticalPosition = 0;
        Assert.Equal([0], heard);
        Assert.Equal(300, content.AnchoredPosition.Y);

        screen.Add<Button>("new", 0, 0, 300, 100, content);
        // No frame has run since the button of 100 was added, so the area has to work out the new
        // height by itself: 600 - 200 = 400.
        area.VerticalPosition = 0;
        Assert.Equal(400, content.AnchoredPosition.Y);
        area.VerticalPosition = 0.5f;
        Assert.Equal(200, content.AnchoredPosition.Y);

        foreach (var row in rows)
        {
            row.Object.Destroy();
        }

        screen.Game.Settle();
        // Only the button of 100 is left, less than the window holds. There is nothing to scroll,
        // and the position counts as the top.
        Assert.Equal((0, 1), (content.AnchoredPosition.Y, area.VerticalPosition));
    }

    [Fact]
    public void WheelAndBar_MoveTheContents()
    {
        var bar = screen.Add<ScrollBar>("bar", 410, 100, 20, 200);
        bar.Direction = BarDirection.BottomToTop;
        bar.Handle = (RectTransform)screen.Add<Panel>("handle", 0, 0, 20, 0, bar).Transform;
        bar.Handle.AnchoredPosition = default;
        // The area is off while it gets its bar and takes it up when it is enabled again.
        area.Enabled = false;
        area.VerticalBar = bar;
        area.Enabled = true;
        screen.Game.Settle();
        // The handle shows the visible part, 200 / 500 = 0.4, and the value is 1 at the top
        // because the bar runs from bottom to top.
        Assert.Equal((0.4f, 1f), (bar.Size, bar.Value));

        screen.Input.MoveMouse(200, 400);
        // Two steps down make 160, so one is 80. The nine steps up would go far beyond the top but
        // stop at 0.
        screen.Input.Scroll(-2);
        Assert.Equal(160, content.AnchoredPosition.Y, 0.6);
        screen.Input.Scroll(9);
        Assert.Equal(0, content.AnchoredPosition.Y);

        // The handle is 0.4 * 200 = 80 high, which leaves 120 of the bar to move in. Dragging it
        // down by 60 is half of that, so the contents go half of 300.
        screen.Input.Drag(new Vector2(420, 480), new Vector2(420, 420));
        Assert.Equal(150, content.AnchoredPosition.Y, 0.1);
        // Three rows of 50 fit into the window, so the bar isn't needed and its object is switched
        // off.
        rows.GetRange(0, 7).ForEach(row => row.SetActive(false));
        screen.Game.Settle();
        Assert.False(bar.Object.ActiveSelf);
    }

    /// <summary>
    /// The area scrolls only as far as the selected row needs. Row 5 ends at 300, so 300 - 200 =
    /// 100 brings it into sight, and Tab goes on to row 6, which ends at 350 and needs 150.
    /// </summary>
    [Fact]
    public void Keys_KeepTheSelectedRowInSight()
    {
        screen.Input.GoTo(rows[3]);
        screen.Input.Press(Key.DownArrow);
        screen.Input.Press(Key.DownArrow);
        Assert.Equal((rows[5].Object, 100), (screen.Events.Selected, (int)content.AnchoredPosition.Y));
        screen.Input.Press(Key.Tab);
        Assert.Equal(150, content.AnchoredPosition.Y);
    }

    /// <summary>
    /// 500 / 200 is rounded up to 3 pages. They rest at 0, 200 and 300, as the last can't go to 400
    /// without leaving the window partly empty.
    /// </summary>
    [Fact]
    public void Pages_AreWhereItRests()
    {
        var pages = area.Object.AddComponent<ScrollPages>();
        var turns = new List<int>();
        pages.OnChanged.AddListener(turns.Add);
        screen.Game.RunFrame();
        Assert.Equal(3, pages.Count);

        pages.Next();
        screen.Game.Settle();
        Assert.Equal(200, content.AnchoredPosition.Y);
        screen.Input.Drag(new Vector2(250, 320), new Vector2(250, 460));
        Assert.Equal(300, content.AnchoredPosition.Y);
        // A drag of 15 is too short to turn the page, so the area goes back to 300 and no third
        // turn is heard.
        screen.Input.Drag(new Vector2(250, 320), new Vector2(250, 305));
        Assert.Equal([1, 2], turns);
        Assert.Equal(300, content.AnchoredPosition.Y, 0.01);

        // A single page that isn't full has nowhere to go.
        rows.GetRange(0, 8).ForEach(row => row.SetActive(false));
        screen.Game.RunFrames(30);
        Assert.Equal((1, false), (pages.Count, area.IsMoving));
    }

    /// <summary>A list that disappears under the finger isn't being dragged when it comes back.</summary>
    [Fact]
    public void AreaHiddenWhileDragged_LetsGo()
    {
        var devices = screen.Game.Host.Devices;
        screen.Input.MoveMouse(250, 320);
        devices.Press(PointerButton.Left);
        screen.Game.RunFrame();
        devices.MoveMouse(new Vector2(250, 360));
        screen.Game.RunFrame();
        Assert.True(area.IsDragged);

        area.SetActive(false);
        area.SetActive(true);
        // The button is still held, but the drag ended when the area was hidden. The contents stay
        // at the 40 they had reached, with neither drag nor inertia left.
        devices.MoveMouse(new Vector2(250, 400));
        screen.Game.RunFrame();
        Assert.Equal((false, 40), (area.IsDragged, content.AnchoredPosition.Y));
    }

    /// <summary>As in a chat. Whoever reads further up isn't disturbed.</summary>
    [Fact]
    public void ContentsThatGrow_StayAtTheirEnd()
    {
        // At the top, a new row at the end must not move what is being read.
        add();
        Assert.Equal(0, content.AnchoredPosition.Y);

        area.VerticalPosition = 0;
        screen.Game.Settle();
        add();

        // Another one comes while the area is still on its way.
        screen.Add<Button>("new", 0, 0, 300, 50, content);
        // After two frames the area hasn't settled on the new end. It must still count as being at
        // the end, so that the next row is followed as well: 14 rows make 700, and 700 - 200 =
        // 500.
        screen.Game.RunFrames(2);
        add();
        Assert.Equal((500, 0), (content.AnchoredPosition.Y, area.VerticalPosition));

        area.VerticalPosition = 0.5f;
        screen.Game.Settle();
        add();
        Assert.Equal(250, content.AnchoredPosition.Y);

        area.VerticalPosition = 0;
        screen.Game.Settle();
        // Leaving the end by code also ends the following, even if a row is added before the next
        // frame.
        area.VerticalPosition = 1;
        add();
        Assert.Equal(0, content.AnchoredPosition.Y);

        void add()
        {
            screen.Add<Button>("new", 0, 0, 300, 50, content);
            screen.Game.Settle();
        }
    }

    /// <summary>A row of pictures in the list can be dragged to the side, and the list up and down, wherever the finger begins.</summary>
    [Fact]
    public void DragAcrossAnAreaWithinAnother_MovesTheOneAround()
    {
        var inner = screen.Add<ScrollArea>("inner", 0, 0, 300, 50, rows[2]);
        (inner.Horizontal, inner.Vertical, inner.Inertia, area.Inertia) = (true, false, false, false);
        inner.Content = (RectTransform)screen.Add<Panel>("pictures", 0, 0, 900, 50, inner).Transform;
        screen.Game.Settle();
        var start = screen.Input.PointOf(inner);

        // This drag goes mostly upwards, so the outer area takes it whole and the inner one
        // doesn't move by the 20 to the side.
        screen.Input.Drag(start, start + new Vector2(20, 60));
        Assert.Equal((0, 60), ((int)inner.Content.AnchoredPosition.X, (int)content.AnchoredPosition.Y));
        Assert.False(area.IsDragged || inner.IsDragged);

        // The row has moved up by 60 with the list, so the starting point has to be found again.
        start = screen.Input.PointOf(inner);
        screen.Input.Drag(start, start + new Vector2(-80, 60));
        // Now the way to the side is longer and the inner area takes the drag. The 60 of the outer
        // one is left from the first drag; had it moved too, it would be at 120.
        Assert.Equal((-80, 60), ((int)inner.Content.AnchoredPosition.X, (int)content.AnchoredPosition.Y));
    }
}
