/*
 * Checks what the engine's input state shows after raw device events: keys, typed text, mouse,
 * touches, gamepads and named inputs. A test feeds events to the devices of the headless host, or
 * goes through the helper game.Input, runs frames and reads the state. Many tests queue several
 * events before a single frame, because that is where something could get lost: some events show
 * together in that frame, others are spread over the next ones. Two probe components note what is
 * seen from inside the hooks.
 */
using vrk.testing;

namespace vrk.engine.tests.input;

public sealed class InputTests : IDisposable
{
    private readonly HeadlessGame game = new();

    private Input input => game.Engine.Input;

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatWentDownHoldsForTheWholeFrame_AndNoLonger()
    {
        var seen = game.Add<KeyProbe>();
        // Lets the probe run once before a key is touched. The entry it makes here is the fifth
        // from the end and falls out of TakeLast(4).
        game.RunFrame();

        game.Host.Devices.Press(Key.A);
        game.RunFrames(2);
        game.Host.Devices.Release(Key.A);
        game.RunFrames(2);

        // Left of the comma is the view of OnFrame, right of it that of OnLateFrame. "down" shows
        // in both halves of the frame of the press and is gone in the next one, where only "held"
        // is left. The last entry is empty on both sides.
        Assert.Equal(["down held, down held", "held, held", "up, up", ", "], seen.Frames.TakeLast(4));
    }

    [Fact]
    public void AKeyPressedAndReleasedBetweenFrames_IsSeenAsBoth()
    {
        game.Host.Devices.Press(Key.A);
        game.Host.Devices.Release(Key.A);
        game.RunFrame();

        Assert.True(input.Keyboard.WentDown(Key.A) && input.Keyboard.WentUp(Key.A) && !input.Keyboard.IsHeld(Key.A));
    }

    [Fact]
    public void ATapShorterThanAFrame_MovesAnAxisOnce()
    {
        game.Host.Devices.Press(Key.RightArrow);
        game.Host.Devices.Release(Key.RightArrow);
        game.RunFrame();
        // The key is already up when the frame begins, so an axis that asked only for held keys
        // would read 0 and miss the tap.
        Assert.Equal(1, input["Horizontal"].Value);
        game.RunFrame();
        Assert.Equal(0, input["Horizontal"].Value);
    }

    [Fact]
    public void EitherShiftHoldsShift()
    {
        game.Host.Devices.Press(Key.LeftShift);
        game.Host.Devices.Press(Key.RightShift);
        // Three events fall into one frame. The left key does go up in it, but Shift as a whole
        // must not, because the right one is still down.
        game.Host.Devices.Release(Key.LeftShift);
        game.RunFrame();
        Assert.True(input.Keyboard.IsHeld(Key.Shift) && !input.Keyboard.WentUp(Key.Shift));

        game.Host.Devices.Release(Key.RightShift);
        game.RunFrame();
        Assert.True(input.Keyboard.WentUp(Key.Shift) && !input.Keyboard.IsHeld(Key.Control));
    }

    /// <summary>A slow frame swallows a whole drag. It must not turn into a click at either end.</summary>
    [Fact]
    public void ADragWithinOneFrame_BeginsAndEndsWhereItDid()
    {
        // Six events wait for one frame, but are handed out over three: the first frame stops at
        // the press at 10, 10, the second takes both moves and the release at 90, 10, and the
        // third takes the last move. The second frame's delta is therefore 90 - 10 = 80.
        game.Host.Devices.MoveMouse(new Vector2(10, 10));
        game.Host.Devices.Press(PointerButton.Left);
        game.Host.Devices.MoveMouse(new Vector2(50, 10));
        game.Host.Devices.MoveMouse(new Vector2(90, 10));
        game.Host.Devices.Release(PointerButton.Left);
        game.Host.Devices.MoveMouse(new Vector2(95, 10));

        game.RunFrame();
        Assert.Equal((new Vector2(10, 10), true, false), mouse());
        game.RunFrame();
        Assert.Equal((new Vector2(90, 10), false, true), mouse());
        Assert.Equal(new Vector2(80, 0), input.Mouse.Delta);
        game.RunFrame();
        Assert.Equal((new Vector2(95, 10), false, false), mouse());
        game.RunFrame();
        // No move is left for the fourth frame, so the delta falls back to zero while the position
        // stays.
        Assert.Equal(Vector2.Zero, input.Mouse.Delta);

        (Vector2 Position, bool WentDown, bool WentUp) mouse() => (
            input.Mouse.Position,
            input.Mouse.WentDown(PointerButton.Left),
            input.Mouse.WentUp(PointerButton.Left));
    }

    [Fact]
    public void TextComesInOrderWithKeys_ButOnlyWhileAFieldTakesIt()
    {
        // No field has called BeginText yet, so this character is dropped from the text and does
        // not turn up later either.
        game.Host.Devices.Type("x");
        game.RunFrame();
        Assert.Equal("", input.Keyboard.TypedText);

        input.Keyboard.BeginText(new Rect(10, 20, 1, 30));
        game.Host.Devices.Type("aß");
        game.Host.Devices.Press(Key.Backspace);
        game.Host.Devices.Type("1");
        game.RunFrame();

        Assert.Equal("aß1", input.Keyboard.TypedText);
        // A character with a key of its own comes as two strokes, first the key and then the text,
        // while ß comes as text only. Backspace leaves TypedText at "aß1", so a field that wants
        // the edited text must go through the strokes in order: a, ß, one back, 1 gives "a1".
        Assert.Equal(
            [new(Key.A, ""), new(Key.None, "a"), new(Key.None, "ß"), new(Key.Backspace, ""), new(Key.Key1, ""), new(Key.None, "1")],
            input.Keyboard.Strokes.ToArray());
        Assert.Equal(new Rect(10, 20, 1, 30), game.Host.Devices.Caret);

        game.Host.Devices.Compose(new Composition("に", 1, 0));
        game.RunFrame();
        Assert.Equal("に", input.Keyboard.Composition.Text);
        input.Keyboard.EndText();
        // Both are read without another frame: EndText drops the unfinished composition and takes
        // the caret away from the devices at once.
        Assert.Equal(("", null), (input.Keyboard.Composition.Text, game.Host.Devices.Caret));
    }

    [Fact]
    public void AQuickTapBeginsInOneFrameAndEndsInTheNext_AndTheMouseFollows()
    {
        input.Mouse.FollowsTouch = true;
        // The device's number 77 does not reach the reader, who sees finger 0.
        game.Host.Devices.Touch(77, TouchPhase.Began, new Vector2(5, 5));
        game.Host.Devices.Touch(77, TouchPhase.Moved, new Vector2(6, 5));
        game.Host.Devices.Touch(77, TouchPhase.Ended, new Vector2(6, 5));
        game.RunFrame();
        // Of the three events only the beginning shows in this frame. The move and the end are
        // joined in the next one, as an ended touch at 6, 5 with a delta of 1, 0. At is set to 0
        // on the copy to keep the time out of the comparison.
        Assert.Equal(new Touch(0, TouchPhase.Began, new Vector2(5, 5), default, TouchKind.Direct, At: 0), input.Touches.Touches[0] with { At = 0 });
        Assert.True(input.Mouse.WentDown(PointerButton.Left));

        game.RunFrame();
        Assert.Equal(new Touch(0, TouchPhase.Ended, new Vector2(6, 5), Vector2.UnitX, TouchKind.Direct, At: 0), input.Touches.Touches[0] with { At = 0 });
        Assert.True(input.Mouse.WentUp(PointerButton.Left));

        game.RunFrame();
        // An ended touch is listed for one frame and then leaves the list.
        Assert.Equal(0, input.Touches.Touches.Length);
    }

    /// <summary>A palm stays where it is, other than a finger that drags something as another one comes.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(60, false)]
    public void WhatLiesOnTheScreenWhileAnotherFingerComes_OnlyRestsThere(float way, bool isResting)
    {
        var devices = game.Host.Devices;
        devices.Touch(1, TouchPhase.Began, default);
        game.RunFrame();
        // Both cases differ only in this way: a finger that has moved by 0 counts as resting when
        // the second one lands, one that has moved by 60 does not. The second finger has just come
        // and rests in neither case.
        devices.Touch(1, TouchPhase.Moved, new Vector2(way, 0));
        game.RunFrame(0.5);
        devices.Touch(2, TouchPhase.Began, new Vector2(200));
        game.RunFrame();
        Assert.Equal((isResting, false), (input.Touches.Touches[0].IsResting, input.Touches.Touches[1].IsResting));
    }

    [Fact]
    public void FingersKeepTheirNumber_AndTheLowestFreeOneIsUsedAgain()
    {
        var devices = game.Host.Devices;
        devices.Touch(1, TouchPhase.Began, default);
        devices.Touch(2, TouchPhase.Began, default);
        game.RunFrame();
        devices.Touch(1, TouchPhase.Ended, default);
        // The first of these frames still lists the ended touch, the second drops it.
        game.RunFrames(2);
        Assert.Equal([1], fingers());
        devices.Touch(3, TouchPhase.Began, default);
        game.RunFrame();
        // The new touch takes the free number 0 but stands at the end of the list, so an index
        // into Touches is not a finger number.
        Assert.Equal([1, 0], fingers());

        int[] fingers() => Array.ConvertAll(input.Touches.Touches.ToArray(), touch => touch.Finger);
    }

    [Fact]
    public void LosingTheFocus_ReleasesEverything_AndComponentsAreTold()
    {
        var seen = game.Add<FocusProbe>();
        var pad = game.Input.PlugGamepad();
        game.Host.Devices.Press(Key.Space);
        game.Host.Devices.Press(PointerButton.Left);
        game.Host.Devices.Press(pad, GamepadButton.South);
        game.Host.Devices.Touch(1, TouchPhase.Began, default);
        game.RunFrames(2);

        // Nothing is released by the devices themselves. The loss of focus alone must bring the
        // ups, and the touch ends as Cancelled rather than Ended, so that it can be told from a
        // finger that was lifted.
        game.Host.Devices.SetFocus(false);
        game.RunFrame();
        Assert.True(input.Keyboard.WentUp(Key.Space) && !input.Keyboard.AnyIsHeld);
        Assert.True(input.Mouse.WentUp(PointerButton.Left));
        Assert.True(input["Submit"].WentUp);
        Assert.Equal(TouchPhase.Cancelled, input.Touches.Touches[0].Phase);

        game.Host.Devices.SetFocus(true);
        game.RunFrame();
        game.Host.Devices.SetPaused(true);
        // Two frames pass in each state, yet the probe is told once per change.
        game.RunFrames(2);
        game.Host.Devices.SetPaused(false);
        game.RunFrames(2);
        Assert.Equal(["focus False", "focus True", "paused True", "paused False"], seen.Told);
    }

    [Fact]
    public void NamedInputs_ReadKeysAndGamepads()
    {
        game.Host.Devices.Press(Key.LeftArrow);
        game.RunFrame();
        Assert.Equal((-1, true), (input["Horizontal"].Value, input["Horizontal"].WentDown));
        game.Host.Devices.Release(Key.LeftArrow);

        // Read without a RunFrame in between, so the tilt must also have taken in the release of
        // the arrow key. 0.15 counts as no tilt, while 0.6 comes through as 0.6 and is not
        // stretched to make up for the dead zone.
        game.Input.Tilt(GamepadAxis.LeftX, 0.15f);
        Assert.Equal(0, input["Horizontal"].Value);
        game.Input.Tilt(GamepadAxis.LeftX, 0.6f);
        Assert.Equal(0.6f, input["Horizontal"].Value, 0.001);
        // The stick is still at 0.6 when the gamepad goes. Its last value must not stick to the
        // axis.
        game.Input.UnplugGamepad();
        Assert.Equal(0, input["Horizontal"].Value);

        input.Add(new NamedInput("Zoom") { Buttons = [GamepadButton.North] });
        var pad = game.Input.PlugGamepad();
        game.Host.Devices.Press(pad, GamepadButton.North);
        game.RunFrame();
        Assert.True(input["Zoom"].WentDown);
        // The button is never released. Pulling the gamepad counts as letting go, so whoever waits
        // for WentUp is not left hanging.
        game.Host.Devices.UnplugGamepad(pad);
        game.RunFrame();
        Assert.True(input["Zoom"].WentUp);
        // Names are told apart by case, and the message for an unknown one mentions the known
        // "Zoom".
        Assert.Contains("Zoom", Assert.Throws<ArgumentException>(() => input["zoom"]).Message);
    }

    [Fact]
    public void Trigger_IsAButtonFromHalfway_AndStaysOneWhileItTrembles()
    {
        input.Add(new NamedInput("Zoom") { Buttons = [GamepadButton.LeftTrigger] });
        var seen = new List<bool>();

        // 0.45 comes twice with different results: it is too little to press the trigger, but
        // enough to keep it pressed once 0.55 was reached. Only 0.3 lets go. With a single limit
        // the button would flicker around the middle.
        foreach (var value in (float[])[0.45f, 0.55f, 0.45f, 0.55f, 0.3f])
        {
            game.Input.Tilt(GamepadAxis.LeftTrigger, value);
            seen.Add(input["Zoom"].IsHeld);
        }

        Assert.Equal([false, true, true, true, false], seen);
    }

    [Fact]
    public void TheGamepadInUseIsTheActiveOne()
    {
        var devices = game.Host.Devices;
        var first = devices.PlugGamepad("first");
        var second = devices.PlugGamepad("second");
        game.RunFrame();
        Assert.Equal("first", input.Gamepads.Active?.Name);

        devices.Press(second, GamepadButton.South);
        game.RunFrame();
        var used = input.Gamepads.Active!;
        Assert.Equal("second", used.Name);
        // The second strength is out of range and arrives at the device as 1.
        used.Vibrate(0.5f, 2, 1.5);
        Assert.Equal((0.5f, 1, 1.5), devices.Vibrations[second]);

        devices.UnplugGamepad(second);
        game.RunFrame();
        // The object outlives its device. A call on it has no effect, so the last vibration noted
        // is still the earlier one, and South no longer counts as held although it was never
        // released.
        used.Vibrate(1, 1);
        Assert.Equal((0.5f, 1, 1.5), devices.Vibrations[second]);
        Assert.False(used.IsConnected || used.IsHeld(GamepadButton.South));
        Assert.Equal("first", input.Gamepads.Active?.Name);
        devices.UnplugGamepad(first);
        game.RunFrame();
        Assert.Null(input.Gamepads.Active);
    }

    [Fact]
    public void AnIdleFrame_AllocatesNothing()
    {
        game.Input.PlugGamepad();
        game.Host.Devices.Press(Key.A);
        game.Host.Devices.Touch(1, TouchPhase.Began, default);
        // Run before the measurement so that the events are taken in and buffers that grow on
        // first use have grown. The measured frames then have a key, a touch and a gamepad
        // present, but no new event.
        game.RunFrames(100);

        Assert.Equal(0, Allocations.Of(() => game.RunFrames(100)));
    }

    private sealed class KeyProbe : Component
    {
        public List<string> Frames { get; } = [];

        protected override void OnFrame() => Frames.Add(describe());

        /// <summary>
        /// Extends the entry that OnFrame added in the same frame. Without that entry, Frames[^1]
        /// would throw on an empty list or change the entry of an earlier frame.
        /// </summary>
        protected override void OnLateFrame() => Frames[^1] += ", " + describe();

        private static string describe()
        {
            var keyboard = Engine.Current.Input.Keyboard;
            string[] states =
            [
                keyboard.WentDown(Key.A) ? "down" : "",
                keyboard.IsHeld(Key.A) ? "held" : "",
                keyboard.WentUp(Key.A) ? "up" : "",
            ];
            return string.Join(" ", states.Where(state => state != ""));
        }
    }

    private sealed class FocusProbe : Component
    {
        /// <summary>
        /// One list for both hooks, so the order between focus and pause is checked as well.
        /// </summary>
        public List<string> Told { get; } = [];

        protected override void OnFocusChanged(bool focused) => Told.Add($"focus {focused}");

        protected override void OnPaused(bool paused) => Told.Add($"paused {paused}");
    }
}
