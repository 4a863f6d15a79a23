using System.Collections;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>
/// Has gamepads work if the player wants that. They are asked once, when they first touch one, and can answer with it. Where nobody can
/// ask them yet it simply works.
/// </summary>
public sealed class EnableGamepadFromPrefs : Component
{
    [Authored]
    private VantrelModalScope choicePromptScope = VantrelModalScope.Application;

    private bool isAsking;

    private static Prefs prefs => Prefs.Instance;

    private static bool isUndecided => !prefs.HasDecidedGamepadSupport && !prefs.EnableGamepadSupport;

    protected override void OnStarted() => updateInputState();

    protected override void OnFrame()
    {
        if (isUndecided && !isAsking && Engine.Current.Input.Gamepads.Active is { IsInUse: true }
            && PrompterUtil.IsPrompterAvailable(choicePromptScope))
        {
            StartTask(ask());
        }

        updateInputState();
    }

    protected override void OnDestroyed() => Engine.Current.Input.Gamepads.Enabled = true;

    private void updateInputState()
    {
        var gamepads = Engine.Current.Input.Gamepads;
        var wasEnabled = gamepads.Enabled;
        gamepads.Enabled = prefs.EnableGamepadSupport || isAsking || (isUndecided && !Finder.TryFind<VantrelPrompter>(out _));

        // Whoever doesn't want theirs takes the mouse, and needn't read what its buttons would do.
        if (wasEnabled && !gamepads.Enabled && GameInputs.IsOnGamepad)
        {
            EventSystem.Current.GoOnByPointer();
        }
    }

    private IEnumerator ask()
    {
        // Whoever goes back, perhaps once more, means the screen. The answer is kept for good, so only its own buttons give it.
        var question = new GenericChoicePrompt<BinaryPrompt.BinaryChoice>(
            "prompt.enablegamepad.message",
            [new(false, "prompt.enablegamepad.choices.negative"), new(true, "prompt.enablegamepad.choices.positive")]);
        isAsking = true;
        EventSystem.Current.GoOnByKeys();

        try
        {
            yield return new DisplayVantrelPrompt(choicePromptScope, question);
        }
        finally
        {
            isAsking = false;
        }

        // One that went with its screen comes again.
        if (question.Resolved)
        {
            prefs.HasDecidedGamepadSupport.Set(true);
            prefs.EnableGamepadSupport.Set(question.Result);
        }
    }
}
