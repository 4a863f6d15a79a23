using vrk.core.input.modules;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>
/// Names the key that does the same as a button beside it, or what does it on a gamepad, whichever the player uses. Whoever points needs neither, and
/// a key that is switched off isn't named, nor is one that a dialog keeps from doing anything.
/// </summary>
public sealed class NameOfInput : Component
{
    /// <summary>One of <see cref="GameInputs"/>.</summary>
    [Authored]
    private string input = "";

    /// <summary>Empty for what only keys do. Whoever plays with a gamepad has them, too.</summary>
    [Authored]
    private string onGamepad = "";

    /// <summary>Goes where there is nothing to name.</summary>
    [Authored]
    private SceneObject sign = null!;

    [Authored]
    private Text label = null!;

    /// <summary>Players choose other keys in the options. None stands for the gamepad.</summary>
    private Key shownKey;

    protected override void OnFrame()
    {
        var isOnGamepad = GameInputs.IsOnGamepad && onGamepad.Length > 0;
        var key = isOnGamepad ? Key.None : Engine.Current.Input[input].Keys[0];
        sign.SetActive(EventSystem.Current.UsesKeys()
            && (isOnGamepad || (key != Key.None && !InputDetector.Current!.IgnoresKeys(input)))
            && !EventSystem.Current.HoldsBack(input));

        if (key != shownKey || label.Key.Length == 0)
        {
            shownKey = key;
            label.Key = isOnGamepad ? onGamepad : key.GetLocalizedName().ID;
        }
    }
}
