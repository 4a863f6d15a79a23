using vrk.core.input.modules;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>
/// Names the key that does the same as a button beside it, or the gamepad's button, whichever the player uses. Whoever points needs neither. What
/// their device lacks isn't named, nor is a key that is switched off, or one that a dialog keeps from doing anything.
/// </summary>
public sealed class NameOfInput : Component
{
    /// <summary>One of <see cref="GameInputs"/>.</summary>
    [Authored]
    private string input = "";

    /// <summary>Goes where there is nothing to name.</summary>
    [Authored]
    private SceneObject sign = null!;

    [Authored]
    private Text label = null!;

    /// <summary>Players choose other keys in the options, and change between devices.</summary>
    private (Key Key, GamepadButton? Button) shown;

    protected override void OnFrame()
    {
        var named = Engine.Current.Input[input];
        (Key Key, GamepadButton? Button) used = GameInputs.IsOnGamepad
            ? (Key.None, named.Buttons is [var first, ..] ? first : null)
            : (named.Keys is [var key, ..] && !InputDetector.Current!.IgnoresKeys(input) ? key : Key.None, null);
        sign.SetActive(EventSystem.Current.UsesKeys() && used != default && !EventSystem.Current.HoldsBack(input));

        if (used != shown)
        {
            shown = used;
            label.Key = used.Button is { } button ? signOf(button) : used.Key.GetLocalizedName().ID;
        }
    }

    /// <summary>Short, as it is printed on most gamepads.</summary>
    private static string signOf(GamepadButton button) => button switch
    {
        GamepadButton.South => "A",
        GamepadButton.East => "B",
        GamepadButton.West => "X",
        GamepadButton.North => "Y",
        GamepadButton.LeftShoulder => "LB",
        GamepadButton.RightShoulder => "RB",
        GamepadButton.LeftTrigger => "LT",
        GamepadButton.RightTrigger => "RT",
        GamepadButton.LeftStick => "LS",
        GamepadButton.RightStick => "RS",
        _ => $"{button}",
    };
}
