using System.Globalization;

namespace vantrel.client;

/// <summary>
/// Input written as text, such as "click 400 300, type hello, key Return, wait 10": points are pixels from the upper left
/// corner, as picture viewers show them. A frame passes after each step. "touch 1 400 300" puts a finger down or moves it, until
/// "lift 1" takes it away. A gamepad is there once one of its buttons is used.
/// </summary>
internal static class InputSteps
{
    /// <returns>Null where the player listens to the server before he goes on.</returns>
    public static List<Action<HeadlessDevices>?> Read(string text, float height)
    {
        var steps = new List<Action<HeadlessDevices>?>();
        var fingers = new Dictionary<int, Vector2>();
        int? gamepad = null;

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
                    steps.Add(devices => devices.MoveMouse(point(x, y)));
                    break;
                case ["click", var x, var y]:
                    steps.Add(devices => devices.MoveMouse(point(x, y)));
                    steps.Add(devices => devices.Press(PointerButton.Left));
                    steps.Add(devices => devices.Release(PointerButton.Left));
                    break;
                case ["press"]:
                    steps.Add(devices => devices.Press(PointerButton.Left));
                    break;
                case ["release"]:
                    steps.Add(devices => devices.Release(PointerButton.Left));
                    break;
                case ["turn", var notches] when float.TryParse(notches, CultureInfo.InvariantCulture, out var count):
                    steps.Add(devices => devices.Scroll(new Vector2(0, count)));
                    break;
                case ["touch", var finger, var x, var y] when isFinger(finger, out var number):
                    var phase = fingers.TryAdd(number, point(x, y)) ? TouchPhase.Began : TouchPhase.Moved;
                    fingers[number] = point(x, y);
                    steps.Add(devices => devices.Touch(number, phase, point(x, y)));
                    break;
                case ["lift", var finger] when isFinger(finger, out var number) && fingers.Remove(number, out var place):
                    steps.Add(devices => devices.Touch(number, TouchPhase.Ended, place));
                    break;
                case ["key", var name] when isKey(name):
                    steps.Add(devices => set(devices, name, isDown: true));
                    steps.Add(devices => set(devices, name, isDown: false));
                    break;
                case ["hold", var name] when isKey(name):
                    steps.Add(devices => set(devices, name, isDown: true));
                    break;
                case ["free", var name] when isKey(name):
                    steps.Add(devices => set(devices, name, isDown: false));
                    break;
                case ["type", ..]:
                    var typed = step["type ".Length..];
                    steps.Add(devices => devices.Type(typed));
                    break;
                case ["wait", var frames] when int.TryParse(frames, NumberStyles.None, CultureInfo.InvariantCulture, out var count):
                    steps.AddRange(Enumerable.Repeat<Action<HeadlessDevices>?>(static _ => { }, count));
                    break;
                case ["listen"]:
                    steps.Add(null);
                    break;
                default:
                    throw new UsageException(
                        $"\"{step}\" is no input. There are: move X Y, click X Y, press, release, turn NOTCHES, touch FINGER X Y, lift FINGER, key NAME, hold NAME, free NAME, type TEXT, wait FRAMES, listen.");
            }

            static bool isFinger(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);

            static bool isKey(string name) => Enum.TryParse<Key>(name, ignoreCase: true, out _) || Enum.TryParse<GamepadButton>(name, ignoreCase: true, out _);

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

            Vector2 point(string x, string y) =>
                float.TryParse(x, CultureInfo.InvariantCulture, out var left) && float.TryParse(y, CultureInfo.InvariantCulture, out var top)
                    ? new Vector2(left, height - top)
                    : throw new UsageException($"\"{step}\" needs two numbers.");
        }
    }
}
