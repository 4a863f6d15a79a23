/*
 * Each button ends in one shared method that saves the form into the prompt and then resolves it
 * with that button's choice; only submitting also needs a valid form.
 */
using vrk.core.ui.prompts;

namespace vantrel.login.account;

/// <summary>The buttons of a <see cref="RegistrationPrompt"/>. What was written is kept, whichever is pressed.</summary>
public sealed class RegistrationPromptChoiceBehaviour : PromptBehaviour<RegistrationPrompt>
{
    [Authored]
    private PlayerRegistrationDialog form = null!;

    public void Event_Resolve_Submit()
    {
        if (form.IsValid)
        {
            resolve(RegistrationPrompt.RegistrationPromptChoice.Submit);
        }
    }

    public void Event_Resolve_Cancel() => resolve(RegistrationPrompt.RegistrationPromptChoice.Cancel);

    public void Event_Resolve_Login() => resolve(RegistrationPrompt.RegistrationPromptChoice.Login);

    public void Event_Resolve_Skip() => resolve(RegistrationPrompt.RegistrationPromptChoice.Skip);

    private void resolve(RegistrationPrompt.RegistrationPromptChoice choice)
    {
        // Saving comes before resolving, because whoever waits for the prompt reads the field data
        // once it has its choice.
        form.SaveCurrentFormData(Prompt!);
        Prompt!.Resolve(choice);
    }
}
