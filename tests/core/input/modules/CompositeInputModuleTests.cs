/*
 * Checks how mouse, finger, keys and gamepad turn into events on controls: clicks, drags,
 * hovering, selection and moves between controls. Most tests lay out probes that write what they
 * receive into one shared log, feed the simulated devices, run frames, and compare the log or the
 * selected control. Input takes effect when a frame runs, so the order of device calls and frames
 * is part of each case. Layout counts y from the top and pointers count it from the bottom of a
 * screen 600 high: a mouse at y 550 is 50 below the top.
 */
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.input.modules;

public sealed class CompositeInputModuleTests : IDisposable
{
    private readonly UiScreen screen = new();
    /// <summary>
    /// Shared by the probes that add creates, so the order of events between different controls
    /// shows as well as that on each.
    /// </summary>
    private readonly List<string> log = [];

    public void Dispose() => screen.Dispose();

    [Fact]
    public void Click_GoesToTheNearestThatTakesIt_AndSelectsFirst()
    {
        var outer = add<EventProbe>("outer", 0, 0, 400, 400);
        var label = screen.Add<Transparent>("label", 10, 10, 100, 50, outer);
        // The label can be hit but handles nothing, so the click has to climb to its parent.
        label.IsTarget = true;

        screen.Input.Click(label);
        Assert.Equal("outer enter, outer select, outer down, outer deselect, outer up, outer click, outer exit, outer enter", take());
        // Nothing lies at this point, so the click brings no more than the exit from what was
        // hovered before.
        screen.Input.Click(700, 10);
        Assert.Equal("outer exit", take());
    }

    /// <param name="frame">How long frames take.</param>
    /// <param name="wait">How long the game hears nothing of the second click.</param>
    /// <param name="expected">What comes of them.</param>
    [Theory]
    [InlineData(0.25, 0, "click, click 2")]
    [InlineData(0.35, 0, "click, click")]
    [InlineData(0.6, 0.4, "click, click 2")]
    public void TwoQuickClicks_AreADoubleClick(double frame, double wait, string expected)
    {
        add<EventProbe>("a", 0, 0, 100, 100);
        screen.Input.MoveMouse(50, 550);

        for (var i = 0; i < 2; i++)
        {
            // Press and release come before the same frame, so the two clicks are one frame apart,
            // less the age given to the second press: 0.6 - 0.4 = 0.2 seconds still makes a double
            // click, while 0.35 - 0 does not.
            screen.Game.Host.Devices.Press(PointerButton.Left, i * wait);
            screen.Game.Host.Devices.Release(PointerButton.Left);
            screen.Game.RunFrame(frame);
        }

        // Keeps the clicks of the whole log and cuts off the leading "a ", the name of the probe.
        Assert.Equal(expected, string.Join(", ", log.Where(entry => entry.Contains("click")).Select(entry => entry[2..])));
    }

    /// <summary>A fingertip is broader than many a button. There are 96 pixels to the inch, and these two are 60 apart.</summary>
    /// <param name="from">Where a finger comes down, from the left.</param>
    /// <param name="to">Where it leaves.</param>
    /// <param name="expected">What it presses.</param>
    /// <param name="consequence">Of the first button.</param>
    /// <param name="behind">How high the button is on which they lie, if any. One that fills the screen closes what they belong to.</param>
    [Theory]
    [InlineData(150, 150, "first")]
    [InlineData(207, 207, "first")]
    [InlineData(212, 212, "")]
    [InlineData(198, 205, "first")]
    [InlineData(205, 213, "first")]
    [InlineData(198, 215, "")]
    [InlineData(253, 253, "second")]
    [InlineData(207, 207, "", Consequence.Costly)]
    [InlineData(207, 207, "first", Consequence.None, 600)]
    [InlineData(207, 207, "", Consequence.Costly, 600)]
    [InlineData(230, 230, "behind", Consequence.None, 600)]
    [InlineData(207, 207, "first", Consequence.None, 150)]
    [InlineData(207, 207, "", Consequence.Costly, 150)]
    [InlineData(230, 230, "behind", Consequence.None, 150)]
    public void FingerJustBesideAButton_PressesIt(
        float from, float to, string expected, Consequence consequence = Consequence.None, float behind = 0)
    {
        var pressed = new List<string>();
        var larger = behind > 0 ? screen.Add<Button>("behind", 0, 0, 800, behind) : null;

        if (larger.Exists())
        {
            // The shade gives the larger button a surface to hit. It is added before the two small
            // buttons, which share its parent.
            screen.Add<Transparent>("shade", 0, 0, 800, behind, larger).IsTarget = true;
            larger.OnClick.AddListener(() => pressed.Add("behind"));
        }

        foreach (var (name, left) in new[] { ("first", 100), ("second", 260) })
        {
            // The larger button begins at the corner of the screen, so these places are the same
            // with it as without. The first button covers 100 to 200 and the second 260 to 360.
            var button = screen.Add<Button>(name, left, 100, 100, 30, larger);
            screen.Add<Transparent>("label", 0, 0, 100, 30, button).IsTarget = true;
            button.OnClick.AddListener(() => pressed.Add(name));
            button.Consequence = name == "first" ? consequence : Consequence.None;
        }

        screen.Game.RunFrames(90);
        // 485 from below is 115 from above, the middle of buttons that reach from 100 to 130. So
        // just the distance to the side matters: 207 is 7 pixels off the first button and presses
        // it, 212 is 12 off and doesn't. A costly button has to be hit itself, and a near miss of
        // it doesn't fall through to the one behind.
        screen.Host.Devices.Touch(1, TouchPhase.Began, new Vector2(from, 485));
        screen.Game.RunFrame();
        screen.Host.Devices.Touch(1, TouchPhase.Ended, new Vector2(to, 485));
        screen.Game.RunFrame();
        Assert.Equal(expected, string.Join(", ", pressed));
    }

    /// <summary>A hand that holds the device lies on whatever is at its edge, while the other one taps.</summary>
    [Theory]
    [InlineData(0.1, "second, first")]
    [InlineData(0.6, "second")]
    public void HandThatRestsOnAButton_DoesNotPressIt(double time, string expected)
    {
        var (pressed, devices, places) = (new List<string>(), screen.Host.Devices, new List<Vector2>());

        foreach (var (name, left) in new[] { ("first", 100), ("second", 300) })
        {
            var button = screen.Add<Button>(name, left, 100, 100, 30);
            button.OnClick.AddListener(() => pressed.Add(name));
            places.Add(screen.Input.PointOf(button));
        }

        screen.Game.RunFrames(90);
        devices.Touch(1, TouchPhase.Began, places[0]);
        // Two frames pass before the other hand taps: about 0.2 seconds in the first case, where
        // lifting the resting finger still clicks, and 1.2 in the second, where it doesn't.
        screen.Game.RunFrame(time);
        screen.Game.RunFrame(time);
        screen.Input.Touch(places[1]);
        devices.Touch(1, TouchPhase.Ended, places[0]);
        screen.Game.RunFrame();
        Assert.Equal(expected, string.Join(", ", pressed));
    }

    [Fact]
    public void DragFromAChild_TakesThePressFromIt()
    {
        var list = add<DragProbe>("list", 0, 0, 400, 400);
        var button = add<EventProbe>("button", 50, 50, 100, 50, list);
        var bin = add<EventProbe>("bin", 500, 0, 100, 100);
        // Puts the mouse on the middle of the button beforehand, so that its enter event is out of
        // the log before the drag.
        screen.Input.MoveMouse(100, 525);
        log.Clear();

        screen.Input.Drag(screen.Input.PointOf(button), screen.Input.PointOf(bin));
        // The list hears of a possible drag at the press already. Once the drag begins, the button
        // gets its up without a click, and at the end the drop reaches the bin before the list
        // hears that its drag is over.
        Assert.Equal(
            "button select, button down, list before drag, button deselect, button exit, list drag begin, button up, list drag, list drag, "
                + "list exit, list drag, bin enter, list drag, bin drop of list, list drag end, bin exit, bin enter",
            take());
    }

    /// <summary>What is gone when the button is let go gets nothing, and nothing else takes what was meant for it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PressedObject_GoneOrHidden_IsNotClicked(bool destroyed)
    {
        var under = add<EventProbe>("under", 0, 0, 200, 200);
        var button = add<DragProbe>("button", 0, 0, 100, 100, under);
        var devices = screen.Game.Host.Devices;
        screen.Input.MoveMouse(50, 550);
        devices.Press(PointerButton.Left);
        screen.Game.RunFrame();
        // Moving 30 pixels with the button held lets a drag begin, so that the object vanishes in
        // the middle of one. Clearing the log afterwards leaves just what follows from its going.
        devices.MoveMouse(new Vector2(80, 550));
        screen.Game.RunFrame();
        log.Clear();

        if (destroyed)
        {
            button.Object.Destroy();
        }

        // Runs in both cases: what was destroyed is hidden as well.
        button.Object.SetActive(false);
        screen.Game.RunFrame();
        devices.Release(PointerButton.Left);
        screen.Game.RunFrame();

        // The probe beneath is the parent and would be next in line for the click. It notices the
        // pointer, but gets no down, up, click or drop.
        Assert.Equal("under exit, under enter", take());
        Assert.False(button.IsPressed);
    }

    [Fact]
    public void LosingTheWindow_EndsAPressWithoutAClick()
    {
        var button = add<EventProbe>("button", 0, 0, 100, 100);
        screen.Input.MoveMouse(50, 550);
        screen.Game.Host.Devices.Press(PointerButton.Left);
        screen.Game.RunFrame();
        log.Clear();
        screen.Game.Host.Devices.SetFocus(false);
        screen.Game.RunFrame();
        // The press ends with an up, so that the button doesn't stay pressed, but no click comes
        // of it.
        Assert.Equal("button up", take());
        Assert.False(button.IsPressed);
    }

    [Fact]
    public void Finger_HoversOnlyWhileItTouches()
    {
        add<EventProbe>("button", 0, 0, 100, 100);
        screen.Input.Touch(50, 550);
        screen.Game.RunFrames(3);
        // The exit follows the click because a lifted finger is nowhere, unlike a mouse, which
        // stays where it was.
        Assert.Equal("button enter, button select, button down, button deselect, button up, button click, button exit", take());
    }

    [Fact]
    public void HeldKey_MovesAtOnce_ThenAfterAPause_ThenQuickly()
    {
        // Nine in a row are more than the six moves below can use up, so the end of the row
        // doesn't cut the count short.
        for (var i = 0; i < 9; i++)
        {
            add<EventProbe>($"{i}", i * 80, 0, 70, 50);
        }

        screen.Input.Press(Key.Tab);
        screen.Game.Host.Devices.Press(Key.RightArrow);
        var moves = new List<int>();

        for (var frame = 0; frame < 30; frame++)
        {
            // Compares the selection before and after each frame, so the list holds the numbers of
            // the frames in which a move took place.
            var before = screen.Events.Selected;
            screen.Game.RunFrame();

            if (screen.Events.Selected != before)
            {
                moves.Add(frame);
            }
        }

        // The first move comes in the frame of the press, the second 15 frames later, and the
        // others every 3 frames.
        Assert.Equal([0, 15, 18, 21, 24, 27], moves);
    }

    /// <summary>Nobody is thrown back to the beginning of the screen because what they have pressed is gone.</summary>
    [Fact]
    public void WhereTheSelectedControlGoes_ItsNeighbourFollows()
    {
        add<EventProbe>("first", 0, 0, 80, 40);
        var pressed = add<EventProbe>("pressed", 600, 400, 80, 40);
        add<EventProbe>("next", 600, 500, 80, 40);
        screen.Input.GoTo(pressed);
        pressed.Object.SetActive(false);
        // "next" lies 100 below what was hidden, while "first" is at the other end of the screen,
        // where a new start would lead.
        screen.Game.RunFrames(2);
        Assert.Equal("next", screen.Events.Selected!.Name);
    }

    /// <summary>
    /// A wide button over two small ones, and one far on the right:
    /// <code>
    /// [   top   ]
    /// [ a ] [ b ]      [ far ]
    /// </code>
    /// </summary>
    [Fact]
    public void Keys_MoveToTheNearestInTheirDirection()
    {
        var top = add<EventProbe>("top", 0, 0, 200, 50);
        add<EventProbe>("a", 0, 60, 90, 50);
        add<EventProbe>("b", 110, 60, 90, 50);
        add<EventProbe>("far", 500, 60, 90, 50);
        screen.Input.GoTo(top);
        log.Clear();

        // The middle of "top" is at 100, and "a" ends at 90 where "b" begins at 110. Both are
        // equally far, and the one added first is expected.
        Assert.Equal("a", press(Key.DownArrow));
        Assert.Equal("b", press(Key.RightArrow));
        Assert.Equal("far", press(Key.RightArrow));
        // Arrows stop at the last control, while Tab and Shift+Tab below go round from one end to
        // the other.
        Assert.Equal("far", press(Key.RightArrow));
        Assert.Equal("b", press(Key.LeftArrow));
        Assert.Equal("top", press(Key.UpArrow));
        Assert.Equal("far", press(Key.Shift, Key.Tab));
        Assert.Equal("top", press(Key.Tab));
        // With horizontal navigation the control ignores the arrow down, although "a" and "b"
        // still lie beneath it.
        top.Navigation = new Navigation { Mode = NavigationMode.Horizontal };
        Assert.Equal("top", press(Key.DownArrow));
        log.Clear();
        press(Key.Return);
        press(Key.Escape);
        screen.Input.Press(GamepadButton.South);
        Assert.Equal("top submit, top cancel, top submit", take());

        string press(params Key[] keys)
        {
            // Gives back whatever is selected after the keys, which is the old control if they led
            // nowhere.
            screen.Input.Press(keys);
            return screen.Events.Selected!.Name;
        }
    }

    /// <summary>Keys for a text stay in it until they have nothing left to do there; one that is held doesn't run on to the next control.</summary>
    [Theory]
    [InlineData("> >", "field right")]
    [InlineData("< <", "field left")]
    [InlineData("> < < <", "field field field left")]
    [InlineData("end >", "field right")]
    [InlineData("end shift+>", "field field")]
    public void Arrows_LeaveAFieldAtItsEnds(string keys, string expected)
    {
        add<EventProbe>("left", 0, 0, 90, 50);
        var field = screen.Add<InputField>("field", 100, 0, 90, 50);
        add<EventProbe>("right", 200, 0, 90, 50);
        field.Text = "ab";
        screen.Input.GoTo(field);
        var names = new List<string>();

        // It comes up selected as a whole.
        foreach (var key in keys.Split(' '))
        {
            // Whatever is not one of the three known words means Shift and the right arrow
            // together. With "ab" selected as a whole, the first arrow just drops the selection at
            // its side: after ">" the caret is at the end, two "<" bring it to the start, and the
            // third leaves.
            Key[] pressed = key switch { ">" => [Key.RightArrow], "<" => [Key.LeftArrow], "end" => [Key.End], _ => [Key.Shift, Key.RightArrow] };
            Array.ForEach(pressed, screen.Game.Host.Devices.Press);
            screen.Game.RunFrames(10);
            // Letting go and running a frame makes the next key a new press, even if it is the
            // same one.
            Array.ForEach(pressed, screen.Game.Host.Devices.Release);
            screen.Game.RunFrame();
            names.Add(screen.Events.Selected!.Name);
        }

        Assert.Equal(expected, string.Join(' ', names));
    }

    /// <summary>A volume can be set to nothing by a held key, and what lies beside it is reached all the same.</summary>
    [Fact]
    public void Arrows_LeaveASliderAtItsEnds_OnceTheyArePressedAnew()
    {
        add<EventProbe>("left", 0, 0, 90, 50);
        var slider = screen.Add<Slider>("slider", 100, 0, 90, 50);
        slider.Value = 0.3f;
        screen.Input.GoTo(slider);

        screen.Game.Host.Devices.Press(Key.LeftArrow);
        screen.Game.RunFrames(60);
        // The value has to reach 0 and the selection to stay for as long as the key is down.
        // Without this release the press below would not be a new one.
        screen.Game.Host.Devices.Release(Key.LeftArrow);
        screen.Game.RunFrame();
        Assert.Equal((0, "slider"), (slider.Value, screen.Events.Selected!.Name));

        screen.Input.Press(Key.LeftArrow);
        Assert.Equal("left", screen.Events.Selected.Name);
    }

    private T add<T>(string name, float x, float y, float width, float height, Component? parent = null)
        where T : EventProbe, new()
    {
        var probe = screen.Add<T>(name, x, y, width, height, parent);
        // The probe writes to the test's log from here on. Without this its events would be
        // missing from what take returns.
        probe.Log = log;
        return probe;
    }

    /// <summary>
    /// Empties the log as it reads it, so each check covers what happened since the one before.
    /// </summary>
    private string take()
    {
        var text = string.Join(", ", log);
        log.Clear();
        return text;
    }
}
