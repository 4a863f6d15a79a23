/*
 * Empties SDL's queue of events and hands each to what it concerns: the player's input to Input,
 * gamepads to SdlGamepads, the rest to the screen, the sound or whoever listens to Closed. Read
 * passes each event to take, then lets the screen, the machine and the sound look for changes
 * themselves. Positions are turned from SDL's, which count from the top left, into pixels from the
 * bottom left. lastReading and lastRelease last from one Read to the next: the first limits how
 * old a click can be, the second shows up doubled ones.
 */
namespace vrk.engine.sdl;

/// <summary>Takes everything that the system reports, and passes on what the player did.</summary>
internal sealed unsafe class SdlDevices(SdlWindow window, SdlScreen screen, SdlMachine machine, SdlSound sound, bool pausesWhenMinimized)
    : IInputDevices, IDisposable
{
    /// <summary>
    /// Window managers that look at clicks first have quick ones come twice, a fraction of a millisecond apart. No finger presses
    /// again so soon after it let go. In nanoseconds.
    /// </summary>
    private const ulong shortestPause = 5_000_000;

    private readonly KeyMap keys = new();
    private readonly SdlGamepads gamepads = new();
    private readonly SystemSignals signals = new();

    /// <summary>
    /// Kept whole, since isRepeated needs both its button and its time. Before the first release
    /// its button is 0, which no real button has.
    /// </summary>
    private SDL_MouseButtonEvent lastRelease;

    /// <summary>When all was taken that had come, in nanoseconds like the time of what comes.</summary>
    private ulong lastReading;

    /// <summary>The player or the system wants the program to end.</summary>
    public event Action? Closed;

    public bool IsScreenKeyboardShown => SDL_ScreenKeyboardShown(window.Handle);

    public void Read(Input input)
    {
        // Held events stay in the queue, and lastReading stays where it was, so that their ages
        // can still reach back to the last true reading.
        if (!sound.HoldsEvents)
        {
            SDL_Event happened;

            while (SDL_PollEvent(&happened))
            {
                take(happened, input);
            }

            // Set after the loop, because ageOf measures the events in it against the reading
            // before. Set earlier, it would make them all look new.
            lastReading = SDL_GetTicksNS();
        }

        // Signals do not come through the queue and are asked for even while events are held.
        // Closed can thus be raised more than once.
        if (signals.Take())
        {
            Closed?.Invoke();
        }

        // These run on each Read, with events held or not. WatchMemory limits itself to one look
        // in five seconds.
        screen.Measure();
        machine.WatchMemory();
        sound.Watch();
    }

    public void BeginText(in Rect caret, bool isSecret)
    {
        // SDL wants window units from the top, the caret comes in pixels from the bottom. With a
        // density of 2, a height of 1440 and a YMax of 400, y becomes (1440 - 400) / 2 = 520.
        // Sizes are rounded up, so that a caret one pixel wide does not shrink to 0.
        var density = window.Density;
        var area = new SDL_Rect
        {
            x = (int)(caret.X / density),
            y = (int)((screen.Size.Y - caret.YMax) / density),
            w = (int)MathF.Ceiling(caret.Width / density),
            h = (int)MathF.Ceiling(caret.Height / density),
        };
        // Done on each call, even if text input is already on, so that what the system shows
        // beside the caret can follow it.
        SDL_SetTextInputArea(window.Handle, &area, 0);

        // What is being composed would be lost.
        if (!SDL_TextInputActive(window.Handle))
        {
            // isSecret counts only when text input starts. To change it afterwards, EndText has to
            // come first.
            var properties = SDL_CreateProperties();
            var type = isSecret ? SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT_PASSWORD_HIDDEN : SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT;
            SDL_SetNumberProperty(properties, SDL_PROP_TEXTINPUT_TYPE_NUMBER, (long)type);
            SDL_StartTextInputWithProperties(window.Handle, properties);
            SDL_DestroyProperties(properties);
        }
    }

    public void EndText()
    {
        SDL_ClearComposition(window.Handle);
        SDL_StopTextInput(window.Handle);
    }

    public void Vibrate(int gamepad, float low, float high, double seconds) => gamepads.Vibrate(gamepad, low, high, seconds);

    /// <summary>
    /// Only what was made here is disposed; the window, screen, machine and sound belong to the
    /// caller.
    /// </summary>
    public void Dispose()
    {
        signals.Dispose();
        gamepads.Dispose();
    }

    private void take(in SDL_Event happened, Input input)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                Closed?.Invoke();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                screen.Expose();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                input.SetFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                input.SetFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED when pausesWhenMinimized:
                input.SetPaused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED when pausesWhenMinimized:
                input.SetPaused(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                input.Mouse.MoveTo(justOutside(input.Mouse.Position));
                break;

            // The guard itself has an effect: keys.Press notes the key even if it is None, so the
            // release later finds None and not an older key of that place.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when keys.Press(happened.key.scancode, happened.key.key) is var key and not Key.None:
                input.Keyboard.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                input.Keyboard.Release(keys.Release(happened.key.scancode));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Keyboard.Type(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.Keyboard.Compose(compositionOf(happened.edit));
                break;

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                input.Mouse.MoveTo(pointAt(happened.motion.x, happened.motion.y));
                break;
            // Has to stand before the next case, which would pass the press on. The release that
            // follows still counts and becomes the new lastRelease.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when isRepeated(happened.button):
                break;
            // The mouse is moved first, so that the press happens where the click was. Buttons
            // that buttonOf does not know match no case and are dropped.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when buttonOf(happened.button) is { } button:
                input.Mouse.MoveTo(pointAt(happened.button.x, happened.button.y));
                input.Mouse.Press(button, ageOf(happened.button.timestamp));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when buttonOf(happened.button) is { } button:
                input.Mouse.MoveTo(pointAt(happened.button.x, happened.button.y));
                input.Mouse.Release(button, ageOf(happened.button.timestamp));
                lastRelease = happened.button;
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.Mouse.Turn(new Vector2(happened.wheel.x, happened.wheel.y));
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                touch(input, happened.tfinger, TouchPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                touch(input, happened.tfinger, TouchPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                touch(input, happened.tfinger, TouchPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                touch(input, happened.tfinger, TouchPhase.Cancelled);
                break;

            // Relies on SDL numbering axis, button, added and removed events in one run.
            case >= SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION and <= SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                gamepads.Take(happened, input.Gamepads);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED when !happened.adevice.recording:
                sound.Remove(happened.adevice.which);
                break;
        }
    }

    /// <summary>
    /// After a release at 1,000,000,000 ns, a press of the same button at 1,000,400,000 is dropped
    /// and one at 1,050,000,000 counts. Adding to the release avoids a subtraction that would wrap
    /// round if the press bore the earlier time.
    /// </summary>
    private bool isRepeated(in SDL_MouseButtonEvent press) =>
        press.button == lastRelease.button && press.timestamp < lastRelease.timestamp + shortestPause;

    /// <summary>
    /// How many seconds ago that was, but not before the last reading, or it would have come with that. The clock that systems tell it by may go more slowly
    /// than ours: once the game has been open for a day, all clicks would look seconds old.
    /// </summary>
    private double ageOf(ulong time)
    {
        // A time ahead of now wraps round as unsigned, turns negative as a long and is raised to
        // 0. If the last reading was 16 ms ago and the event claims 3 seconds, the result is
        // 0.016.
        var now = SDL_GetTicksNS();
        return Math.Clamp((long)(now - time), 0, (long)(now - lastReading)) / 1e9;
    }

    private static PointerButton? buttonOf(in SDL_MouseButtonEvent pressed) => pressed.Button switch
    {
        SDLButton.SDL_BUTTON_LEFT => PointerButton.Left,
        SDLButton.SDL_BUTTON_MIDDLE => PointerButton.Middle,
        SDLButton.SDL_BUTTON_RIGHT => PointerButton.Right,
        SDLButton.SDL_BUTTON_X1 => PointerButton.Back,
        SDLButton.SDL_BUTTON_X2 => PointerButton.Forward,
        _ => null,
    };

    /// <summary>The system counts whole letters, our texts have pairs for the rare ones. Some systems keep the caret to themselves.</summary>
    private static Composition compositionOf(in SDL_TextEditingEvent edit)
    {
        var text = edit.GetText() ?? "";
        // A negative start puts the caret at the end. For an emoji followed by "ab", a start of 1
        // and a length of 1 become 2 and 1, as the emoji takes two chars.
        var start = edit.start < 0 ? text.Length : lengthOf(text, 0, edit.start);
        return new Composition(text, start, lengthOf(text, start, edit.length));
    }

    /// <summary>
    /// Counts the chars that so many letters take up from there on. It stops at the end of the
    /// text, and a negative count gives 0.
    /// </summary>
    private static int lengthOf(string text, int from, int letters)
    {
        var at = from;

        for (; letters > 0 && at < text.Length; letters--)
        {
            at += char.IsSurrogatePair(text, at) ? 2 : 1;
        }

        return at - from;
    }

    private void touch(Input input, in SDL_TouchFingerEvent finger, TouchPhase phase)
    {
        // The pen is checked first, as its id is a fixed one of SDL's and not a device whose type
        // could be asked for.
        var kind = finger.touchID == SDL_PEN_TOUCHID ? TouchKind.Stylus
            : SDL_GetTouchDeviceType(finger.touchID) is SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE
                or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE ? TouchKind.Remote
            : TouchKind.Direct;
        // Fingers come as fractions of the window, from the top: a y of 0.25 on a height of 1000
        // gives 750.
        var position = new Vector2(finger.x, 1 - finger.y) * screen.Size;
        input.Touches.Take((long)finger.fingerID, phase, position, kind, ageOf(finger.timestamp));
    }

    /// <summary>The middle of the pixel that the system means.</summary>
    private Vector2 pointAt(float x, float y)
    {
        // With a density of 2 and a height of 1440, the point (100, 50) becomes (200.5, 1339.5).
        var density = window.Density;
        return new Vector2((x * density) + 0.5f, screen.Size.Y - (y * density) - 0.5f);
    }

    /// <summary>Nothing hears of the mouse once it has left the window. What it was over must not stay lit.</summary>
    private Vector2 justOutside(Vector2 last)
    {
        // Goes one pixel past the nearest edge. From (3, 500) in 1280 by 720 the distances are 3,
        // 1277, 500 and 220, so X becomes -1. On a tie, left goes before right, and bottom before
        // top.
        var (right, up) = (screen.Size.X - last.X, screen.Size.Y - last.Y);
        var nearest = Math.Min(Math.Min(last.X, right), Math.Min(last.Y, up));
        return nearest == last.X ? last with { X = -1 }
            : nearest == right ? last with { X = screen.Size.X + 1 }
            : nearest == last.Y ? last with { Y = -1 }
            : last with { Y = screen.Size.Y + 1 };
    }
}
