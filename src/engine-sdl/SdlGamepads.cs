/*
 * Follows gamepads from plugging in to removal and turns their events into calls on Gamepads. Take
 * sends a new one to open, which opens it, keeps its handle in opened and reports what it can do
 * through Plug; after that, its axes and buttons reach the gamepad of the same id. A removed one
 * goes to close. The handles in opened belong to this class: Vibrate uses them, and close or
 * Dispose gives them back to SDL.
 */
namespace vrk.engine.sdl;

/// <summary>Opens gamepads as they are plugged in, and passes on what the player does with them.</summary>
internal sealed unsafe class SdlGamepads : IDisposable
{
    /// <summary>The longest time that motors can be asked to run.</summary>
    private const double longestVibration = 65.535;

    /// <summary>
    /// SDL's handles by SDL's id. They are kept as nint because a pointer cannot be a type
    /// argument.
    /// </summary>
    private readonly Dictionary<int, nint> opened = [];

    public void Take(in SDL_Event happened, Gamepads gamepads)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                open(happened.gdevice.which, gamepads);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                close((int)happened.gdevice.which, gamepads);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                var axis = (GamepadAxis)happened.gaxis.axis;

                // Axes past ours are ignored, as are the buttons past Touchpad below.
                if (axis <= GamepadAxis.RightTrigger)
                {
                    // The system counts downwards on sticks.
                    var sign = axis is GamepadAxis.LeftY or GamepadAxis.RightY ? -1 : 1;
                    // 32767 becomes 1, and -32768 about -1.00003. A stick pushed fully up reports
                    // a negative number, which the sign makes positive. Ids that Find does not
                    // know are skipped.
                    gamepads.Find((int)happened.gaxis.which)?.Move(axis, sign * happened.gaxis.value / (float)short.MaxValue);
                }

                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN when happened.gbutton.button <= (int)GamepadButton.Touchpad:
                gamepads.Find((int)happened.gbutton.which)?.Press((GamepadButton)happened.gbutton.button);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP when happened.gbutton.button <= (int)GamepadButton.Touchpad:
                gamepads.Find((int)happened.gbutton.which)?.Release((GamepadButton)happened.gbutton.button);
                break;
        }
    }

    public void Vibrate(int id, float low, float high, double seconds)
    {
        // A gamepad that is gone, or that never opened, is passed over in silence.
        if (opened.TryGetValue(id, out var gamepad))
        {
            // No time at all would mean for ever.
            var milliseconds = Math.Max(1, (uint)(Math.Min(seconds, longestVibration) * 1000));
            SDL_RumbleGamepad((SDL_Gamepad*)gamepad, strength(low), strength(high), milliseconds);
        }

        // Spreads 0 to 1 over 0 to 65535 and cuts off the fraction: 0.5 gives 32767.
        static ushort strength(float value) => (ushort)(value * ushort.MaxValue);
    }

    public void Dispose()
    {
        foreach (var gamepad in opened.Values)
        {
            SDL_CloseGamepad((SDL_Gamepad*)gamepad);
        }

        opened.Clear();
    }

    private void open(SDL_JoystickID id, Gamepads gamepads)
    {
        var gamepad = SDL_OpenGamepad(id);

        if (gamepad == null)
        {
            Log.Warning(new SdlException("A gamepad cannot be used").Message);
            return;
        }

        // One bit for each button and axis, at the position of its number in our enumerations.
        var (buttons, axes) = (0, 0);

        // Buttons and axes have the same order as ours.
        for (var button = GamepadButton.South; button <= GamepadButton.Touchpad; button++)
        {
            buttons |= SDL_GamepadHasButton(gamepad, (SDL_GamepadButton)button) ? 1 << (int)button : 0;
        }

        for (var axis = GamepadAxis.LeftX; axis <= GamepadAxis.RightTrigger; axis++)
        {
            axes |= SDL_GamepadHasAxis(gamepad, (SDL_GamepadAxis)axis) ? 1 << (int)axis : 0;
        }

        // Stored before Plug, so that a Vibrate called in answer to it already finds the handle.
        opened[(int)id] = (nint)gamepad;
        gamepads.Plug(new GamepadMake((int)id, SDL_GetGamepadName(gamepad) ?? "", kindOf(gamepad), buttons, axes));
    }

    private void close(int id, Gamepads gamepads)
    {
        // Called even for a gamepad that could not be opened, since its removal is reported too.
        gamepads.Unplug(id);

        // Taking the handle out of the table keeps Dispose from closing it a second time.
        if (opened.Remove(id, out var gamepad))
        {
            SDL_CloseGamepad((SDL_Gamepad*)gamepad);
        }
    }

    /// <summary>
    /// The ranges rely on SDL listing the types of one family next to each other. Types that match
    /// no arm count as Other.
    /// </summary>
    private static GamepadKind kindOf(SDL_Gamepad* gamepad) => SDL_GetGamepadType(gamepad) switch
    {
        SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOX360 or SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOXONE => GamepadKind.Xbox,
        >= SDL_GamepadType.SDL_GAMEPAD_TYPE_PS3 and <= SDL_GamepadType.SDL_GAMEPAD_TYPE_PS5 => GamepadKind.PlayStation,
        >= SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_PRO and <= SDL_GamepadType.SDL_GAMEPAD_TYPE_GAMECUBE => GamepadKind.Nintendo,
        _ => GamepadKind.Other,
    };
}
