/*
 * Asks a yes-or-no question when Event_DisplayPrompt is called, waits for the prompt in a task,
 * and then raises one of two authored events.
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

    /// <summary>
    /// True from the start of ask until its finally block, so further presses meanwhile ask
    /// nothing. The events are raised while it is still true.
    /// </summary>
    private bool prompting;

    public void Event_DisplayPrompt()
    {
        if (!prompting)
        {
            StartTask(ask());
        }
    }

    private IEnumerator ask()
    {
        prompting = true;

        try
        {
            // The negative label goes before the positive one. An empty title key is passed as
            // null.
            var prompt = new BinaryPrompt(
                promptDescriptionLocKey, promptNegativeButtonTextLocKey, promptPositiveButtonTextLocKey, promptTitleLocKey is "" ? null : promptTitleLocKey);
            yield return new DisplayVantrelPrompt(promptScope, prompt);

            // A prompt that went away unresolved raises neither event, not even the negative one.
            if (prompt.Resolved)
            {
                (prompt.Result ? onPositiveChoice : onNegativeChoice).Invoke();
            }
        }
        finally
        {
            // Also reached when a listener throws; otherwise the button would stay dead.
            prompting = false;
        }
    }
}
