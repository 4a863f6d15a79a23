/*
 * Builds a yes-or-no prompt from authored keys, waits in a task until it is over, and then invokes
 * the scene event that belongs to the answer.
 */
using System.Collections;

namespace vantrel.prompts.behaviours;

/// <summary>For a button that does something only when the player has said yes to it.</summary>
public sealed class DisplayBinaryPrompt : Component
{
    [Authored]
    private VantrelModalScope promptScope = VantrelModalScope.Session;

    [Authored]
    private string promptTitleLocKey = "";

    [Authored]
    private string promptDescriptionLocKey = "";

    [Authored]
    private string promptPositiveButtonTextLocKey = "prompt.generic.yes";

    [Authored]
    private string promptNegativeButtonTextLocKey = "prompt.generic.no";

    [Authored]
    private SceneEvent onPositiveChoice = new();

    [Authored]
    private SceneEvent onNegativeChoice = new();

    private StepTask? asking;

    public void Event_DisplayPrompt()
    {
        // Holds when nothing was asked yet (null) or the last task has ended; a press while the
        // prompt is still open does nothing.
        if (asking is not { IsEnded: false })
        {
            asking = StartTask(ask());
        }
    }

    private IEnumerator ask()
    {
        // The negative label goes before the positive one. An empty title key becomes null.
        var prompt = new BinaryPrompt(
            promptDescriptionLocKey, promptNegativeButtonTextLocKey, promptPositiveButtonTextLocKey, promptTitleLocKey is "" ? null : promptTitleLocKey);
        yield return new DisplayVantrelPrompt(promptScope, prompt);

        // Without an answer, neither event is invoked.
        if (prompt.Resolved)
        {
            (prompt.Result ? onPositiveChoice : onNegativeChoice).Invoke();
        }
    }
}
