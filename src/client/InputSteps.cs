/*
 * Turns a comma-separated script into InputStep values, in the order of the text. Read splits it,
 * and its local function add matches the words of one step against patterns, so that an unknown
 * step is refused before any input is given. What concerns the devices sits in delegates, which
 * run later with the HeadlessDevices that they are handed. Two things are remembered between
 * steps: while reading, fingers holds which of them are down and where; while the delegates run,
 * gamepad holds the one that was plugged in.
 */
using System.Globalization;

namespace vantrel.client;

/// <summary>
/// Input written as text, such as "click 400 300, type hello, key Return, wait 10": points are pixels from the upper left
/// corner, as picture viewers show them. A frame passes after each step. "touch 1 400 300" puts a finger down or moves it, until
/// "lift 1" takes it away. A gamepad is there once one of its buttons is used.
/// "click Enter" waits until these words can be read, and clicks them; "see Enter" only waits.
/// </summary>
internal static class InputSteps
{
    /// <summary>
    /// The height has to be that of the picture in pixels, since point measures from its lower
    /// edge. A step may add several entries to the list or, like "wait 0", none.
    /// </summary>
    public static List<InputStep> Read(string text, float height)
    {
        var steps = new List<InputStep>();
        var fingers = new Dictionary<int, Vector2>();
        // Filled by set when the first button is used, and shared by the delegates of this list.
        // They therefore have to run on the same devices.
        int? gamepad = null;

        // Empty steps are dropped, so a comma at the end does no harm. Words to look for and text
        // to type can't contain a comma.
        foreach (var step in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            add(step);
        }

        return steps;

        void add(string step)
        {
            switch (step.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                case ["move", var x, var y]:
                    steps.Add(new(devices => devices.MoveMouse(point(x, y))));
                    break;
                case ["see", ..]:
                    // Cut from the whole step and not joined from its parts, so that several
                    // spaces between words stay as they were written.
                    steps.Add(new(Words: step["see ".Length..]));
                    break;
                case ["picture", var file]:
                    steps.Add(new(Picture: file));
                    break;
                // Has to stand before the case with coordinates, which would take two words for X
                // and Y. Only the first word decides: "click Play now" looks for "Play now", while
                // "click 400 300" goes on to the next case.
                case ["click", var first, ..] when !float.TryParse(first, CultureInfo.InvariantCulture, out _):
                    steps.Add(new(Words: step["click ".Length..], IsClick: true));
                    break;
                case ["click", var x, var y]:
                    // Three steps and not one, so that the game sees a frame with the pointer
                    // there, one with the button down and one with it up.
                    steps.Add(new(devices => devices.MoveMouse(point(x, y))));
                    steps.Add(new(devices => devices.Press(PointerButton.Left)));
                    steps.Add(new(devices => devices.Release(PointerButton.Left)));
                    break;
                case ["press"]:
                    steps.Add(new(devices => devices.Press(PointerButton.Left)));
                    break;
                case ["release"]:
                    steps.Add(new(devices => devices.Release(PointerButton.Left)));
                    break;
                case ["turn", var notches] when float.TryParse(notches, CultureInfo.InvariantCulture, out var count):
                    steps.Add(new(devices => devices.Scroll(new Vector2(0, count))));
                    break;
                case ["touch", var finger, var x, var y] when isFinger(finger, out var number):
                    // TryAdd succeeds only for a finger that isn't down. In "touch 1 400 300,
                    // touch 1 500 300, lift 1" the phases are Began, Moved and Ended, the last at
                    // 500 300.
                    var phase = fingers.TryAdd(number, point(x, y)) ? TouchPhase.Began : TouchPhase.Moved;
                    // TryAdd leaves an old place as it is, so a move has to store the new one for
                    // the lift to come.
                    fingers[number] = point(x, y);
                    steps.Add(new(devices => devices.Touch(number, phase, point(x, y))));
                    break;
                // The guard itself takes the finger away, and the next touch with this number
                // begins anew. A finger that isn't down fails here and ends in the default case.
                case ["lift", var finger] when isFinger(finger, out var number) && fingers.Remove(number, out var place):
                    steps.Add(new(devices => devices.Touch(number, TouchPhase.Ended, place)));
                    break;
                case ["key", var name] when isKey(name):
                    steps.Add(new(devices => set(devices, name, isDown: true)));
                    steps.Add(new(devices => set(devices, name, isDown: false)));
                    break;
                case ["hold", var name] when isKey(name):
                    steps.Add(new(devices => set(devices, name, isDown: true)));
                    break;
                case ["free", var name] when isKey(name):
                    steps.Add(new(devices => set(devices, name, isDown: false)));
                    break;
                case ["type", ..]:
                    var typed = step["type ".Length..];
                    steps.Add(new(devices => devices.Type(typed)));
                    break;
                case ["wait", var frames] when int.TryParse(frames, NumberStyles.None, CultureInfo.InvariantCulture, out var count):
                    // "wait 10" becomes ten steps that do nothing, each worth a frame. Their
                    // delegate is empty but not null, which tells them from "listen".
                    steps.AddRange(Enumerable.Repeat(new InputStep(static _ => { }), count));
                    break;
                case ["listen"]:
                    steps.Add(default);
                    break;
                default:
                    // Also reached by a known word whose guard fails, such as "wait ten", "key"
                    // with an unknown name, or "lift 2" without a touch before.
                    throw new UsageException(
                        $"\"{step}\" is no input. There are: move X Y, click X Y, click WORDS, see WORDS, picture FILE, press, release, turn NOTCHES, touch FINGER X Y, lift FINGER, key NAME, hold NAME, free NAME, type TEXT, wait FRAMES, listen.");
            }

            // Digits only: a sign or a decimal point makes it no finger.
            static bool isFinger(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);

            static bool isKey(string name) => Enum.TryParse<Key>(name, ignoreCase: true, out _) || Enum.TryParse<GamepadButton>(name, ignoreCase: true, out _);

            // Keys go before gamepad buttons, so a name that both enums know means the key.
            // Callers have checked the name with isKey, which is why Enum.Parse further down finds
            // a button.
            void set(HeadlessDevices devices, string name, bool isDown)
            {
                if (Enum.TryParse<Key>(name, ignoreCase: true, out var key))
                {
                    if (isDown)
                    {
                        devices.Press(key);
                    }
                    else
                    {
                        devices.Release(key);
                    }

                    return;
                }

                var button = Enum.Parse<GamepadButton>(name, ignoreCase: true);
                // Plugged in when the step runs and not when it is read, so the game has no
                // gamepad until then.
                gamepad ??= devices.PlugGamepad();

                if (isDown)
                {
                    devices.Press(gamepad.Value, button);
                }
                else
                {
                    devices.Release(gamepad.Value, button);
                }
            }

            // Turns the vertical axis round, because the devices count from the bottom. With a
            // height of 720, "400 300" becomes (400, 420).
            Vector2 point(string x, string y) =>
                float.TryParse(x, CultureInfo.InvariantCulture, out var left) && float.TryParse(y, CultureInfo.InvariantCulture, out var top)
                    ? new Vector2(left, height - top)
                    : throw new UsageException($"\"{step}\" needs two numbers.");
        }
    }
}

/// <summary>One of them. The default lets the server answer.</summary>
/// <param name="Give">What the devices do.</param>
/// <param name="Words">Which have to be on the screen first.</param>
/// <param name="IsClick">Whether they are clicked then.</param>
/// <param name="Picture">The file of a picture that is taken on the way.</param>
internal readonly record struct InputStep(Action<HeadlessDevices>? Give = null, string? Words = null, bool IsClick = false, string? Picture = null);
