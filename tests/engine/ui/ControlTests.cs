/*
 * Works buttons, toggles, toggle groups, sliders and style sheets by simulated mouse and keys,
 * then checks their values, events and pixels. Calls on screen.Input have done their work when
 * they return, while raw changes to Host.Devices need RunFrame or Settle before they show.
 * Positions for Add and ColorAt count from the top, pointer positions from the bottom of a screen
 * 600 high, so the middle of a button 50 high at the top is at 575. Styles fade in, so pixels are
 * read after some frames.
 */
using SkiaSharp;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.ui;

public sealed class ControlTests : IDisposable
{
    private readonly UiScreen screen = new();

    public void Dispose() => screen.Dispose();

    [Fact]
    public void Button_IsClicked_ByPointersAndKeys_WhileItCanBeUsed()
    {
        var button = screen.Add<Button>("button", 0, 0, 100, 50);
        // The group sits on the canvas above the button, so it can switch the button off without
        // touching the button's own Interactable.
        var group = screen.Canvas.Object.AddComponent<Group>();
        var clicks = 0;
        button.OnClick.AddListener(() => clicks++);

        screen.Input.Click(button);
        screen.Input.GoTo(button);
        screen.Input.Press(Key.Return);
        Assert.Equal(2, clicks);

        group.Interactable = false;
        screen.Input.Click(button);
        screen.Input.Press(Key.Return);
        // Neither click nor key was counted, and the state shows the group's switch as if it were
        // the button's own.
        Assert.Equal((2, ControlState.Disabled), (clicks, button.CurrentState));
        group.Interactable = true;
        screen.Input.Click(button, PointerButton.Right);
        // The right button moves the pointer onto the control but doesn't click it, so the count
        // stays at 2 and the state is Hover.
        Assert.Equal((2, ControlState.Hover), (clicks, button.CurrentState));
    }

    /// <summary>A control that can't be used any more when the pointer is let go, or that was hidden meanwhile, doesn't stay down.</summary>
    [Theory]
    [InlineData("disabled", ControlState.Disabled)]
    [InlineData("hidden", ControlState.Hover)]
    public void ControlSwitchedOff_WhilePressed_IsUpAfterwards(string how, ControlState state)
    {
        var button = screen.Add<Button>("button", 0, 0, 100, 50);
        var clicks = 0;
        button.OnClick.AddListener(() => clicks++);
        screen.Input.MoveMouse(50, 575);
        // Pressed on the device itself rather than by Click, so that the button is still held
        // while the control is switched off.
        screen.Game.Host.Devices.Press(PointerButton.Left);
        screen.Game.RunFrame();
        Assert.Equal(ControlState.Down, button.CurrentState);

        if (how == "disabled")
        {
            button.Interactable = false;
        }
        else
        {
            button.Object.SetActive(false);
            // A frame passes while the control is hidden. It comes back with the mouse button
            // still held and the pointer over it, and must then be Hover, not Down.
            screen.Game.RunFrame();
            button.Object.SetActive(true);
        }

        screen.Game.RunFrame();
        Assert.Equal(state, button.CurrentState);
        screen.Game.Host.Devices.Release(PointerButton.Left);
        screen.Game.RunFrame();
        // The release happens over the control too, but the press it belonged to is over, so no
        // click may come of it.
        Assert.Equal((0, false), (clicks, button.IsPressed));
    }

    /// <summary>The face is black above and green below; the ring around it is white and clear until the button has the focus.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Styles_ChangeHowPiecesLook_AndLeaveTheirOwnColours(bool isCopy)
    {
        var button = screen.Add<Button>("button", 0, 0, 100, 50);
        // Off while its pieces and styles are put together, so that it starts with the whole set.
        // The copy below is made in this state too.
        button.SetActive(false);
        var face = button.Object.AddComponent<Panel>();
        (face.Top, face.Bottom) = (Color.Black, Color.Parse("#00FF00"));
        var ring = screen.Add<Panel>("ring", 110, 0, 10, 10, button);
        ring.Tint = Color.Clear;
        button.Styles.Add(new Style { State = ControlState.Hover, Of = face, Light = 0.5f });
        button.Styles.Add(new Style { State = ControlState.Down, Of = face, Flip = true });
        button.Styles.Add(new Style { State = ControlState.Focused, Of = ring, Tint = Color.White });
        var dot = screen.Add<Panel>("dot", 130, 0, 10, 10, button);
        button.Styles.Add(new Style { State = ControlState.Disabled, Of = dot, Tint = Color.Black });

        if (isCopy)
        {
            var original = button.Object;
            button = button.Copy(original.Transform.Parent);
            // With the original gone at once, styles that still pointed to its pieces would change
            // nothing in the copy. The variables now name the copy's pieces, so the checks below
            // hold for both cases.
            original.DestroyNow();
            (face, ring, dot) = (button.GetComponent<Panel>()!, piece("ring"), piece("dot"));
            Panel piece(string name) => button.Transform.Find(name)!.GetComponent<Panel>()!;
        }

        button.SetActive(true);
        Assert.Equal(0, screen.ColorAt(50, 0).Red);

        screen.Game.Host.Devices.MoveMouse(new Vector2(50, 575));
        screen.Game.RunFrame();
        // One frame after the pointer arrives the fade is under way. Settled, Light of 0.5 has
        // brought black half way to white, about 127 of 255.
        Assert.InRange(screen.ColorAt(50, 0).Red, 20, 120);
        screen.Game.Settle();
        Assert.InRange(screen.ColorAt(50, 0).Red, 125, 129);
        // A piece's own colour is changed while the button is hovered. The only style for the dot
        // is for Disabled, so the new blue must show, not a colour remembered from before.
        dot.Tint = Color.Parse("#0000FF");
        Assert.Equal(0, screen.ColorAt(135, 5).Red);

        screen.Game.Host.Devices.Press(PointerButton.Left);
        screen.Game.Settle();
        // Dividing and multiplying by 10 rounds down, so 250 to 255 count as full green. Flipped,
        // the green is on top. The dark end below shows also that the light of Hover is gone while
        // the button is down.
        Assert.Equal((250, 0), (screen.ColorAt(50, 0).Green / 10 * 10, screen.ColorAt(50, 49).Green / 10 * 10));
        // 0x12 is the red of the empty screen, which shows through the clear ring: a press by the
        // mouse alone doesn't light it.
        Assert.Equal(0x12, screen.ColorAt(115, 5).Red);
        screen.Game.Host.Devices.Release(PointerButton.Left);
        screen.Input.Press(Key.DownArrow);
        // After a key the button shows its focus, and the ring takes the style's white.
        Assert.Equal(255, screen.ColorAt(115, 5).Red);
        // What is drawn differs from what is stored: the pieces still hold the colours they were
        // given.
        Assert.Equal((Color.Black, Color.Clear), (face.Top, ring.Tint));
    }

    [Fact]
    public void Events_ComeOnlyWhenTheValueChanges_AndNotForQuietChanges()
    {
        var toggle = screen.Add<Toggle>("toggle", 0, 0, 50, 50);
        var slider = screen.Add<Slider>("slider", 0, 60, 50, 50);
        slider.Max = 10;
        var changes = new List<object>();
        toggle.OnChanged.AddListener(on => changes.Add(on));
        slider.OnChanged.AddListener(value => changes.Add(value));

        // Four of these steps count. The toggle goes on once; 20 is held to the maximum 10, and 11
        // after it gives 10 again, so nothing; the quiet 5 is silent, but lowering Max to 3 pulls
        // it down and is told; Whole leaves 3 alone, and 1.2 becomes 1.
        toggle.IsOn = true;
        toggle.IsOn = true;
        toggle.SetQuietly(false);
        slider.Value = 20;
        slider.Value = 11;
        slider.SetQuietly(5);
        slider.Max = 3;
        slider.Whole = true;
        slider.Value = 1.2f;
        Assert.Equal([true, 10f, 3f, 1f], changes);

        // A copy is no change, whatever the order in which its members are set.
        slider.Copy(screen.Canvas.Transform);
        toggle.Copy(screen.Canvas.Transform);
        Assert.Equal(4, changes.Count);
    }

    [Fact]
    public void ToggleGroup_KeepsOneOn()
    {
        var group = screen.Canvas.Object.AddComponent<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(i => screen.Add<Toggle>($"{i}", i * 60, 0, 50, 50)).ToList();
        var changes = new List<string>();

        foreach (var toggle in toggles)
        {
            toggle.Group = group;
            toggle.OnChanged.AddListener(on => changes.Add($"{toggle.Name} {on}"));
        }

        toggles[0].IsOn = true;
        // A click on the toggle that is on would switch it off, but the group wants one on, so
        // nothing changes and nothing is told. With the next click the old one goes off before the
        // new one comes on.
        screen.Input.Click(toggles[0]);
        screen.Input.Click(toggles[1]);
        Assert.Equal(["0 True", "0 False", "1 True"], changes);

        toggles[1].SetActive(false);
        toggles[2].IsOn = true;
        // While toggle 1 was away another was chosen. On its return it must give way instead of
        // taking the choice back.
        toggles[1].SetActive(true);
        Assert.Equal((toggles[2], false), (group.Chosen, toggles[1].IsOn));
        // Only with AllowsNone may the last one be switched off, which leaves Chosen null.
        group.AllowsNone = true;
        toggles[2].IsOn = false;
        Assert.Null(group.Chosen);
    }

    [Theory]
    [InlineData(BarDirection.LeftToRight, 0.25f, Key.RightArrow)]
    [InlineData(BarDirection.RightToLeft, 0.75f, Key.LeftArrow)]
    public void Slider_FollowsThePointer_AndTheKeysAlongIt(BarDirection direction, float expected, Key up)
    {
        var slider = screen.Add<Slider>("slider", 100, 100, 400, 20);
        slider.Direction = direction;
        slider.Handle = (RectTransform)screen.Add<Panel>("handle", 0, 0, 20, 20, slider).Transform;
        slider.Handle.Pivot = new Vector2(0.5f, 1);
        slider.Handle.AnchoredPosition = default;
        slider.Value = 0.5f;

        // Taken by the edge of its handle, it moves by as much as the pointer.
        screen.Input.Drag(new Vector2(308, 490), new Vector2(208, 490));
        // The handle's middle was at 300 and was taken 8 to the right of it. It keeps that
        // distance and ends at 200, a quarter of the way from 100 to 500; jumping to the pointer
        // would give 0.27. From right to left the same place is 0.75.
        Assert.Equal(expected, slider.Value, 0.001);
        Assert.Equal(200, screen.Input.PointOf(slider.Handle).X, 0.1);

        // The handle is now at 200, so this hits the bare track, and the value goes to the place
        // clicked.
        screen.Input.Click(300, 490);
        Assert.Equal(0.5, slider.Value, 0.001);
        screen.Input.Press(up);
        // The key that points to the larger end adds a tenth, whichever way the slider runs.
        Assert.Equal(0.6, slider.Value, 0.001);
    }

    /// <summary>The rows of a shared table find their pieces by name; without a name they are for the control's own.</summary>
    [Fact]
    public void Sheet_StylesThePiecesOfEveryControl()
    {
        var sheet = new StyleSheet();
        sheet.Styles.Add(new Style { State = ControlState.Disabled, Top = Color.Black, Bottom = Color.Black });
        // The piece is named "mark" in lower case, so the search by name doesn't mind the case.
        sheet.Styles.Add(new Style { State = ControlState.Disabled, Piece = "Mark", Top = Color.White, Bottom = Color.White });
        var first = make(0);
        var second = make(200);
        first.Interactable = false;
        // Enough frames for the fade to end, as the colours are compared exactly.
        screen.Game.RunFrames(10);

        Assert.Equal((SKColors.Black, SKColors.White), (screen.ColorAt(50, 25), screen.ColorAt(10, 10)));
        // The second button shares the sheet but is still usable, so it keeps its own colours.
        Assert.Equal((SKColors.Red, SKColors.Blue), (screen.ColorAt(250, 25), screen.ColorAt(210, 10)));

        Button make(float x)
        {
            var button = screen.Add<Button>("button", x, 0, 100, 50);
            button.SetActive(false);
            button.Object.AddComponent<Panel>().Top = Color.Parse("#FF0000");
            screen.Add<Panel>("mark", 0, 0, 20, 20, button).Top = Color.Parse("#0000FF");
            button.Sheet = sheet;
            // Switched on last, so that the button starts with its panel, its mark and the sheet
            // in place.
            button.SetActive(true);
            return button;
        }
    }
}
