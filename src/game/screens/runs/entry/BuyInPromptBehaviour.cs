using vrk.core.ui.prompts;

namespace vantrel.runs.entry;

/// <summary>Closes the prompt about a way to play, and remembers what is to follow.</summary>
public sealed class BuyInPromptBehaviour : PromptBehaviour<BuyInPrompt>
{
    public void Event_Dismiss() => Prompt!.Dismiss();

    public void GoOnWith(Command next)
    {
        Prompt!.RunOnDismiss = next;
        Prompt.Dismiss();
    }
}
