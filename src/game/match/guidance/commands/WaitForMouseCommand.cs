using System.Collections;
using vrk.core.input.presses;

namespace vantrel.match.guidance.commands;

/// <summary>
/// Is over once the player has pressed a mouse button, a finger, a gamepad's button, or a key that goes on or back, and let go of it. What they
/// hold already was for something else: whoever looks at a card with a finger has still to read what comes then.
/// </summary>
public sealed class WaitForMouseCommand : Command
{
    private static readonly string[] keys = ["Submit", "ContinueNextAction", "Cancel"];
    private static readonly GamepadButton[] buttons = Enum.GetValues<GamepadButton>();

    protected override IEnumerator execute()
    {
        var (presses, devices) = (InputManager.Find(), Engine.Current.Input);

        while (!presses.AnyPressStarted
            && !Array.Exists(keys, key => devices[key].WentDown)
            && !(devices.Gamepads.Active is { } gamepad && Array.Exists(buttons, gamepad.WentDown)))
        {
            yield return null;
        }

        while (!presses.AnyPressEnded
            && !Array.Exists(keys, key => devices[key].WentUp)
            && !(devices.Gamepads.Active is { } gamepad && Array.Exists(buttons, gamepad.WentUp)))
        {
            yield return null;
        }
    }
}
