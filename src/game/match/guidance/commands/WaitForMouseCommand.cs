using System.Collections;
using vrk.core.input.contexts;
using vrk.core.input.presses;
using vrk.engine.ui;

namespace vantrel.match.guidance.commands;

/// <summary>
/// Is over once the player has pressed a mouse button, a finger, a gamepad's button, or a key that goes on or back, and let go of it. What they
/// hold already was for something else: whoever looks at a card with a finger has still to read what comes then. What opens the options or
/// their friends doesn't count either, nor does anything that they press there.
/// </summary>
/// <param name="layer">Up to which layer of input contexts it is the match that has the keys.</param>
public sealed class WaitForMouseCommand(int layer = 2) : Command
{
    /// <summary>How many frames later at most something has come that a press has opened.</summary>
    private const int opening = 3;

    private static readonly string[] keys = ["Submit", "ContinueNextAction", "Cancel"];
    private static readonly GamepadButton[] buttons = Enum.GetValues<GamepadButton>();

    private bool isCovered => EventSystem.Current is var events && events.Exists()
        && events.Object.TryGetComponent<InputContextManager>(out var contexts)
        && contexts.ActiveContext is { SuppressGlobalInput: true } front && front.Layer > layer;

    protected override IEnumerator execute()
    {
        do
        {
            var wasCovered = isCovered;

            // The key that closes what was in front is for that, too.
            while (wasCovered || isCovered || !hasAny(down: true))
            {
                wasCovered = isCovered;
                yield return null;
            }

            while (!hasAny(down: false))
            {
                yield return null;
            }

            for (var i = 0; i < opening && !isCovered; i++)
            {
                yield return null;
            }
        }
        while (isCovered);
    }

    /// <summary>Whether anything that counts went down in this frame, or up.</summary>
    private static bool hasAny(bool down)
    {
        var (presses, devices) = (InputManager.Find(), Engine.Current.Input);
        var found = down ? presses.AnyPressStarted : presses.AnyPressEnded;

        foreach (var key in keys)
        {
            found |= down ? devices[key].WentDown : devices[key].WentUp;
        }

        if (devices.Gamepads.Active is { } gamepad)
        {
            foreach (var button in buttons)
            {
                found |= down ? gamepad.WentDown(button) : gamepad.WentUp(button);
            }
        }

        return found;
    }
}
