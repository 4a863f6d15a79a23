using vrk.core.input.contexts;
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.prompts;

/// <summary>Has a press beside a prompt do what Escape does there, unless that answers a question.</summary>
public sealed class DismissPromptOnSelectIfAble : Component, IClickHandler
{
    /// <summary>
    /// How long the prompt has to have been there, in seconds. All around it is one place to press, so whoever goes there may still mean what lay below.
    /// </summary>
    private const double shortestLook = 0.5;

    [Authored]
    private GenericPrompter prompter = null!;

    public void HandleClick(PointerEvent pointer) => Event_Dismiss();

    public void Event_Dismiss()
    {
        if (prompter.Topmost is not { Prompt.Resolved: false, Instance: var instance } top || Time.Unscaled < top.BegunAt + shortestLook || !instance.Exists())
        {
            return;
        }

        if (instance.Object.TryGetComponent<EnterAndEscape>(out var keys))
        {
            keys.Leave();
        }
        else if (top.Prompt is IDismissablePrompt prompt)
        {
            prompt.Dismiss();
        }
    }
}
