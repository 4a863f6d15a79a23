using vrk.core.ui.prompts;

namespace vantrel.prompts.behaviours;

/// <summary>Takes the old settings back when the time is up.</summary>
public sealed class ConfirmScreenSettingsBehaviour : PromptBehaviour<ConfirmScreenSettingsPrompt>
{
    public void Event_Revert()
    {
        if (!Prompt!.Resolved)
        {
            Prompt.Resolve(Prompt.ValidChoices.First(static choice => !choice.Value));
        }
    }
}
