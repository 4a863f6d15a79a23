/*
 * Names the engine's own key for a key of the system, and keeps the answer until that key goes up.
 * Press works it out through find, stores it in held under the key's place and returns it. Release
 * only reads that slot, so it needs a Press of the same place before it. find goes by what the
 * layout prints, through number ranges and then the table printed, and turns to placed only when
 * neither knows the print.
 */
using System.Collections.Frozen;

namespace vrk.engine.sdl;

/// <summary>
/// Tells which of our keys a key of the system is: by what the player's layout prints on it, else by its place on the
/// keyboard.
/// </summary>
internal sealed class KeyMap
{
    /// <summary>
    /// Holds the keys that the ranges in find cannot reach. Keypad 0 is one of them, because SDL
    /// numbers it after keypad 9, and so is F13, which does not follow F12 there. Several codes may
    /// lead to one key, as both tab codes do.
    /// </summary>
    private static readonly FrozenDictionary<SDL_Keycode, Key> printed = new Dictionary<SDL_Keycode, Key>
    {
        [SDL_Keycode.SDLK_LSHIFT] = Key.LeftShift,
        [SDL_Keycode.SDLK_LALT] = Key.LeftAlt,
        [SDL_Keycode.SDLK_LGUI] = Key.LeftCommand,
        [SDL_Keycode.SDLK_LCTRL] = Key.LeftControl,
        [SDL_Keycode.SDLK_RSHIFT] = Key.RightShift,
        [SDL_Keycode.SDLK_RALT] = Key.RightAlt,
        [SDL_Keycode.SDLK_RGUI] = Key.RightCommand,
        [SDL_Keycode.SDLK_RCTRL] = Key.RightControl,
        [SDL_Keycode.SDLK_MODE] = Key.AltGr,
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_GRAVE] = Key.Backquote,
        [SDL_Keycode.SDLK_MINUS] = Key.Minus,
        [SDL_Keycode.SDLK_EQUALS] = Key.Equals,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_LEFT_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_LEFTBRACKET] = Key.LeftBracket,
        [SDL_Keycode.SDLK_RIGHTBRACKET] = Key.RightBracket,
        [SDL_Keycode.SDLK_BACKSLASH] = Key.Backslash,
        [SDL_Keycode.SDLK_SEMICOLON] = Key.Semicolon,
        [SDL_Keycode.SDLK_APOSTROPHE] = Key.Quote,
        [SDL_Keycode.SDLK_RETURN] = Key.Return,
        [SDL_Keycode.SDLK_COMMA] = Key.Comma,
        [SDL_Keycode.SDLK_PERIOD] = Key.Period,
        [SDL_Keycode.SDLK_SLASH] = Key.Slash,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_INSERT] = Key.Insert,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
        [SDL_Keycode.SDLK_LEFT] = Key.LeftArrow,
        [SDL_Keycode.SDLK_RIGHT] = Key.RightArrow,
        [SDL_Keycode.SDLK_UP] = Key.UpArrow,
        [SDL_Keycode.SDLK_DOWN] = Key.DownArrow,
        [SDL_Keycode.SDLK_KP_0] = Key.Pad0,
        [SDL_Keycode.SDLK_NUMLOCKCLEAR] = Key.Numlock,
        [SDL_Keycode.SDLK_KP_DIVIDE] = Key.PadDivide,
        [SDL_Keycode.SDLK_KP_MULTIPLY] = Key.PadMultiply,
        [SDL_Keycode.SDLK_KP_MINUS] = Key.PadMinus,
        [SDL_Keycode.SDLK_KP_PLUS] = Key.PadPlus,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.PadEnter,
        [SDL_Keycode.SDLK_KP_PERIOD] = Key.PadPeriod,
        [SDL_Keycode.SDLK_KP_EQUALS] = Key.PadEquals,
        [SDL_Keycode.SDLK_CLEAR] = Key.Clear,
        [SDL_Keycode.SDLK_F13] = Key.F13,
        [SDL_Keycode.SDLK_F14] = Key.F14,
        [SDL_Keycode.SDLK_F15] = Key.F15,
        [SDL_Keycode.SDLK_CAPSLOCK] = Key.CapsLock,
    }.ToFrozenDictionary();

    /// <summary>
    /// Asked last, for signs that a layout replaces with a letter of its own. On a German layout
    /// the key right of P prints "ü", which printed does not know; its place is that of the left
    /// bracket, so it becomes Key.LeftBracket.
    /// </summary>
    private static readonly FrozenDictionary<SDL_Scancode, Key> placed = new Dictionary<SDL_Scancode, Key>
    {
        [SDL_Scancode.SDL_SCANCODE_GRAVE] = Key.Backquote,
        [SDL_Scancode.SDL_SCANCODE_MINUS] = Key.Minus,
        [SDL_Scancode.SDL_SCANCODE_EQUALS] = Key.Equals,
        [SDL_Scancode.SDL_SCANCODE_LEFTBRACKET] = Key.LeftBracket,
        [SDL_Scancode.SDL_SCANCODE_RIGHTBRACKET] = Key.RightBracket,
        [SDL_Scancode.SDL_SCANCODE_BACKSLASH] = Key.Backslash,
        [SDL_Scancode.SDL_SCANCODE_SEMICOLON] = Key.Semicolon,
        [SDL_Scancode.SDL_SCANCODE_APOSTROPHE] = Key.Quote,
        [SDL_Scancode.SDL_SCANCODE_COMMA] = Key.Comma,
        [SDL_Scancode.SDL_SCANCODE_PERIOD] = Key.Period,
        [SDL_Scancode.SDL_SCANCODE_SLASH] = Key.Slash,
    }.ToFrozenDictionary();

    /// <summary>Which of our keys each key went down as: the layout may change before it goes up.</summary>
    private readonly Key[] held = new Key[(int)SDL_Scancode.SDL_SCANCODE_COUNT];

    /// <summary>
    /// Key.None is stored too and so overwrites what the place held before. The place must lie
    /// below SDL_SCANCODE_COUNT, the length of held.
    /// </summary>
    public Key Press(SDL_Scancode place, SDL_Keycode print) => held[(int)place] = find(place, print);

    /// <summary>
    /// The slot is not emptied, so a second release without a press gives the same key again.
    /// </summary>
    public Key Release(SDL_Scancode place) => held[(int)place];

    /// <summary>
    /// The ranges count from their first key: SDLK_C lies 2 after SDLK_A and gives Key.A + 2. That
    /// holds only as long as the letters, digits, F1 to F12 and Pad1 to Pad9 follow each other in
    /// Key without gaps, in the same order. In the last arm, key comes from whichever table knew it
    /// first.
    /// </summary>
    private static Key find(SDL_Scancode place, SDL_Keycode print) => print switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(print - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => Key.Key0 + (int)(print - SDL_Keycode.SDLK_0),
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Key.F1 + (int)(print - SDL_Keycode.SDLK_F1),
        >= SDL_Keycode.SDLK_KP_1 and <= SDL_Keycode.SDLK_KP_9 => Key.Pad1 + (int)(print - SDL_Keycode.SDLK_KP_1),
        _ => printed.TryGetValue(print, out var key) || placed.TryGetValue(place, out key) ? key : Key.None,
    };
}
