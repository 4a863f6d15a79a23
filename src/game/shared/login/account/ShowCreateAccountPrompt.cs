using System.Collections;
using vantrel.prompts;

namespace vantrel.login.account;

/// <summary>Has a guest make an account, when they have asked for it.</summary>
/// <param name="showAccountDialogOnCancel">Whether those who change their mind see what else they can do with their account.</param>
public sealed class ShowCreateAccountPrompt(bool showAccountDialogOnCancel = false) : Command
{
    public RegistrationPrompt.RegistrationPromptChoice PromptChoice { get; private set; } = RegistrationPrompt.RegistrationPromptChoice.Cancel;

    protected override IEnumerator execute()
    {
        var registration = new PromptPlayerForRegistration();
        yield return registration;
        PromptChoice = registration.PromptChoice;

        if (showAccountDialogOnCancel && PromptChoice == RegistrationPrompt.RegistrationPromptChoice.Cancel)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("VRKAccountDialog")));
        }
    }
}
