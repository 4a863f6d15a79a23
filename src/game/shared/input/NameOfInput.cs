using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>Names the key that does the same as a button beside it, or what does it on a gamepad, whichever the player used last.</summary>
public sealed class NameOfInput : Component
{
    /// <summary>One of <see cref="GameInputs"/>.</summary>
    [Authored]
    private string input = "";

    /// <summary>Empty for what only keys do. Whoever plays with a gamepad has them, too.</summary>
    [Authored]
    private string onGamepad = "";

    [Authored]
    private Text label = null!;

    private bool showsGamepad;

    /// <summary>Players choose other keys in the options.</summary>
    private Key shownKey;

    protected override void OnEnabled() => write();

    protected override void OnFrame()
    {
        if (GameInputs.IsOnGamepad != showsGamepad || shownKey != Engine.Current.Input[input].Keys[0])
        {
            write();
        }
    }

    private void write()
    {
        shownKey = Engine.Current.Input[input].Keys[0];
        showsGamepad = GameInputs.IsOnGamepad;
        label.Value = showsGamepad && onGamepad.Length > 0 ? onGamepad : shownKey.GetLocalizedName().DisplayText;
    }
}
