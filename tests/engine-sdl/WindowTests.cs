/*
 * Drives a real SDL window from outside and checks what the game makes of it: pictures, pointer,
 * keys, clicks, gamepads, touches, closing and sound. Most tests push made-up SDL events into the
 * queue, call run so that frames read them, and then look at the game's input. One has the X
 * server click instead, and the gamepad test attaches a virtual joystick. Host and Game come from
 * WindowFixture, and the collection keeps two windows from being open at once.
 */
using System.Runtime.InteropServices;
using vrk.engine.drawing;
using vrk.engine.host;
using vrk.engine.sound;
using vrk.testing;

namespace vrk.engine.sdl.tests;

/// <summary>The real window, on whatever screen there is.</summary>
[Collection("window")]
public sealed unsafe class WindowTests : WindowFixture
{
    [Fact]
    public void ShowsWhatTheGameDraws()
    {
        Game.Drawing.Background = Color.Parse("#E3AE4C");
        run(frames: 3);
        // The picture is the game's own, not a photograph of the desktop, so nothing that lies
        // over the window can spoil it.
        using var picture = Game.Display.TakePicture();
        using var pixels = picture.PeekPixels();

        Assert.Equal((Host.Screen.Size.X, Host.Screen.Size.Y), (picture.Width, picture.Height));
        // SkiaSharp writes the opaque alpha in front, hence ff before the e3ae4c of the
        // background.
        Assert.Equal("#ffe3ae4c", pixels.GetPixelColor(picture.Width / 2, picture.Height / 2).ToString());
        Assert.False(Host.Screen.IsStale);
    }

    [Fact]
    public void LoadedPicture_CanBeThePointer()
    {
        // The picture goes through PNG and back, so that the pointer is made from one that was
        // read from a file's bytes, half-transparent pixel included.
        var picture = Picture.Read(Picture.Of([new Color32(255, 0, 0), new Color32(0, 0, 255, 128)], width: 1).ToPng());
        Host.Window.SetPointer(picture, new Vector2(0, 1));
        Assert.True(SDL_GetCursor() != SDL_GetDefaultCursor());

        // Without a picture the system's own pointer has to return, not merely an empty one.
        Host.Window.SetPointer(null, default);
        Assert.True(SDL_GetCursor() == SDL_GetDefaultCursor());
    }

    /// <summary>The letter counts that is printed on the key; for signs that differ by country, its place.</summary>
    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_Q, 'a', Key.A)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_1, '1', Key.Key1)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_SEMICOLON, 'ö', Key.Semicolon)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_0, (int)SDL_Keycode.SDLK_KP_0, Key.Pad0)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_9, (int)SDL_Keycode.SDLK_KP_9, Key.Pad9)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_F12, (int)SDL_Keycode.SDLK_F12, Key.F12)]
    public void KeysAreNamedByThePlayersLayout(SDL_Scancode place, int print, Key key)
    {
        // Place and print are given apart: in the first case the key at Q's place prints an a, as
        // on a French keyboard, and must count as A.
        push(new SDL_Event { key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = place, key = (SDL_Keycode)print } });
        run(frames: 1);
        Assert.True(Game.Input.Keyboard.IsHeld(key));

        // The layout was changed meanwhile.
        push(new SDL_Event { key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_UP, scancode = place, key = SDL_Keycode.SDLK_X } });
        // The release carries the same place but another letter, X. It must let go of the key that
        // was pressed there; a release looked up by its letter would leave the first key held for
        // ever.
        run(frames: 1);
        Assert.False(Game.Input.Keyboard.AnyIsHeld);
    }

    /// <summary>Some window managers have quick clicks come twice. In nanoseconds from the first release to the next press.</summary>
    [Theory]
    [InlineData(200_000, false)]
    [InlineData(60_000_000, true)]
    public void NoFingerClicksTwiceAtOnce(ulong pause, bool isMeant)
    {
        // The button is down for 50 ms and then let go. With a pause of 200,000 ns the next press
        // comes 0.2 ms later and is ignored; with 60,000,000 ns it comes after 60 ms and counts.
        click(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 1_000_000_000);
        click(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 1_050_000_000);
        run(frames: 2);
        click(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 1_050_000_000 + pause);
        run(frames: 1);
        Assert.Equal(isMeant, Game.Input.Mouse.IsHeld(PointerButton.Left));

        static void click(SDL_EventType type, ulong time) =>
            push(new SDL_Event { button = new SDL_MouseButtonEvent { type = type, timestamp = time, button = (byte)SDLButton.SDL_BUTTON_LEFT } });
    }

    /// <summary>After a long frame all that was clicked meanwhile is read at once.</summary>
    [Fact]
    public void EachClickDuringALongFrame_Counts()
    {
        // Elsewhere the test is skipped before any of the X11 functions is called. Their libraries
        // are only looked for at the first call, so the class also loads on systems without them.
        Assert.SkipUnless(SDL_GetCurrentVideoDriver() == "x11" && NativeLibrary.TryLoad("libXtst.so.6", out _), "Nobody can click here.");
        run(frames: 3);
        SDL_Rect area;
        SDL_GetDisplayBounds(SDL_GetPrimaryDisplay(), &area);
        var player = XOpenDisplay(null);
        // The window is expected to lie under the middle of the screen, so that the clicks reach
        // it.
        XTestFakeMotionEvent(player, -1, area.x + (area.w / 2), area.y + (area.h / 2), 0);

        // In milliseconds after the one before.
        foreach (var (pressed, pause) in ((int, nuint)[])[(1, 50), (0, 60), (1, 90), (0, 60)])
        {
            XTestFakeButtonEvent(player, 1, pressed, pause);
        }

        // Closing the connection waits until the server has dealt with the requests, about 260 ms
        // with their pauses. No frame runs meanwhile, which is the long frame that is tested.
        XCloseDisplay(player);
        var clicks = 0;

        // WentDown tells of a frame, not of a number of presses, so two clicks read at once have
        // to be spread over several frames: down, up, down, up.
        for (var i = 0; i < 4; i++)
        {
            run(frames: 1);
            clicks += Game.Input.Mouse.WentDown(PointerButton.Left) ? 1 : 0;
        }

        Assert.Equal(2, clicks);
    }

    /// <summary>The system's clock may go more slowly than the game's. After some hours all that is clicked would be old.</summary>
    [Fact]
    public void NoClickIsOlderThanTheLastFrame()
    {
        run(frames: 2);
        // The press is dated a minute back, far before this moment, though the frame that reads it
        // lasts only ten seconds. Its time has to be moved up into that frame.
        var last = Game.Clock.Unscaled;
        push(new SDL_Event
        {
            button = new SDL_MouseButtonEvent
            {
                type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, timestamp = SDL_GetTicksNS() - 60_000_000_000, button = (byte)SDLButton.SDL_BUTTON_LEFT,
            },
        });
        Game.RunFrame(10);
        Assert.InRange(Game.Input.Mouse.ChangedAt, last, Game.Clock.Unscaled);
    }

    [Fact]
    public void GamepadsComeAndGo()
    {
        run(frames: 1);
        // SDL takes the version from the size of the structure. Six axes and fifteen buttons reach
        // from South to the directional pad, so South and LeftY exist and Touchpad, which has a
        // higher number, does not.
        var make = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = 6,
            nbuttons = 15,
        };
        var id = SDL_AttachVirtualJoystick(&make);
        var stick = SDL_OpenJoystick(id);
        run(frames: 2);
        var gamepad = Assert.Single(Game.Input.Gamepads.All.ToArray());
        Assert.True(gamepad.Has(GamepadButton.South) && gamepad.Has(GamepadAxis.LeftY) && !gamepad.Has(GamepadButton.Touchpad));

        SDL_SetJoystickVirtualButton(stick, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, true);
        // SDL counts the vertical axis downwards, so its lowest value is a stick pushed up, and
        // Vertical must give 1.
        SDL_SetJoystickVirtualAxis(stick, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue);
        run(frames: 1);
        Assert.True(gamepad.WentDown(GamepadButton.South) && Game.Input["Submit"].WentDown);
        Assert.Equal(1, Game.Input["Vertical"].Value);

        SDL_CloseJoystick(stick);
        SDL_DetachVirtualJoystick(id);
        run(frames: 2);
        // The object that the game was given earlier stays usable after the device has gone; it
        // only says that it is no longer connected.
        Assert.False(gamepad.IsConnected);
        Assert.Equal(0, Game.Input.Gamepads.All.Length);
    }

    [Fact]
    public void FingersAndInputMethodsAreUnderstood()
    {
        // SDL counts whole characters, .NET counts UTF-16 units. The emoji takes two of them, so
        // the third character, at 2 for SDL, starts at 3 in the composition. The literal has a
        // zero behind it, where SDL's text ends.
        var text = "漢😀字"u8;
        Game.Input.Mouse.FollowsTouch = true;
        Game.Input.Keyboard.BeginText(new Rect(10, 10, 2, 20));

        // The event holds only a pointer to the text, which must stay where it is until the frame
        // has read it.
        fixed (byte* start = text)
        {
            push(new SDL_Event { edit = new SDL_TextEditingEvent { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = start, start = 2, length = 1 } });
            push(new SDL_Event { tfinger = new SDL_TouchFingerEvent { type = SDL_EventType.SDL_EVENT_FINGER_DOWN, x = 0.25f, y = 0.25f } });
            run(frames: 1);
        }

        Assert.Equal(new Composition("漢😀字", 3, 1), Game.Input.Keyboard.Composition);
        // SDL measures fingers from the top and the game from the bottom: a quarter down is three
        // quarters up, at 640 × 360 the point 160, 270.
        Assert.Equal(Host.Screen.Size * new Vector2(0.25f, 0.75f), Game.Input.Touches.Touches[0].Position);
        Assert.Equal(Game.Input.Touches.Touches[0].Position, Game.Input.Mouse.Position);
    }

    [Fact]
    public void TheWindowsCloseButton_AsksTheGame()
    {
        var asked = 0;
        // The first question is answered with no, a second would get a yes. One event over two
        // frames must therefore ask once and leave the game running.
        Game.Quit.Asked += () => ++asked > 1;
        push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        run(frames: 2);
        Assert.Equal((1, false), (asked, Game.Quit.IsAgreed));
    }

    /// <summary>Also on machines without a sound card: who waits for the end of a sound must not wait for ever.</summary>
    [Fact]
    public void SoundIsReadInAnyCase()
    {
        var sound = new CountingSound();
        Host.Sound = sound;
        Patience.WaitFor(() => sound.Samples > ISoundSource.FrameRate / 10);

        Host.Sound = null;
        // Once the source is taken away no reading may still be under way, or the count would go
        // on rising during the five frames.
        var read = sound.Samples;
        run(frames: 5);
        Assert.Equal(read, sound.Samples);
    }

    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter need not outlast the
    /// call.
    /// </summary>
    private static void push(SDL_Event happened) => SDL_PushEvent(&happened);

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(string? name);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);

    [DllImport("libXtst.so.6")]
    private static extern int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint pause);

    [DllImport("libXtst.so.6")]
    private static extern int XTestFakeButtonEvent(nint display, uint button, int pressed, nuint pause);

    private void run(int frames)
    {
        for (; frames > 0; frames--)
        {
            // The time of the next frame is set before this one runs, so that its own work is part
            // of the sixtieth of a second and the frames keep pace with the real clock.
            var next = Host.RealTime + (1 / 60.0);
            Game.RunFrame(1 / 60.0);
            Host.RestUntil(next);
        }
    }

    private sealed class CountingSound : ISoundSource
    {
        /// <summary>
        /// Written by whichever thread reads the sound and looked at by the test's, hence
        /// Interlocked and Volatile.
        /// </summary>
        private int samples;

        public int Samples => Volatile.Read(ref samples);

        public void Read(Span<float> buffer)
        {
            buffer.Clear();
            Interlocked.Add(ref samples, buffer.Length);
        }
    }
}
