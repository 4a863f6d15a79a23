using System.Collections;
using vrk.core.input.presses;

namespace vantrel.match.guidance.commands;

/// <summary>Is over once the player lets go of a mouse button, a finger, a gamepad's button, or a key that goes on or back.</summary>
public sealed class WaitForMouseCommand : Command
{
    private static readonly GamepadButton[] buttons = Enum.GetValues<GamepadButton>();

    protected override IEnumerator execute()
    {
        var (presses, devices) = (InputManager.Find(), Engine.Current.Input);

        while (!presses.AnyPressEnded
            && !devices["Submit"].WentUp
            && !devices["ContinueNextAction"].WentUp
            && !devices["Cancel"].WentUp
            && !(devices.Gamepads.Active is { } gamepad && Array.Exists(buttons, gamepad.WentUp)))
        {
            yield return null;
        }
    }
}
