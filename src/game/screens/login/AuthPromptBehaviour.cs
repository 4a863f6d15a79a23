/*
 * Turns presses of the sign-in buttons into the one choice that the prompt resolves to. The
 * account and partner buttons resolve at once, while the guest and registration buttons first look
 * at the saved preferences and may start a task that asks the player. Both kinds of question share
 * one task field, so only one can be open at a time. Registration resolves nothing here: it opens
 * its own dialog.
 */
using System.Collections;
using vantrel.login.account;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.ui.prompts;

namespace vantrel.login;

/// <summary>The buttons of an <see cref="AuthPrompt"/>.</summary>
public sealed class AuthPromptBehaviour : PromptBehaviour<AuthPrompt>
{
    [Authored]
    private GoToPlayerRegistration registration = null!;

    private StepTask? question;

    public void Authenticate() => Prompt!.Resolve(AuthPrompt.AuthPromptChoice.Authenticate);

    public void Event_ResolveAsOstrel() => Prompt!.Resolve(AuthPrompt.AuthPromptChoice.Ostrel);

    public void Event_ResolveAsPelarin() => Prompt!.Resolve(AuthPrompt.AuthPromptChoice.Pelarin);

    public void Event_ResolveAsBrisel() => Prompt!.Resolve(AuthPrompt.AuthPromptChoice.Brisel);

    /// <summary>Whoever has played with an account is asked first, since their cards are not the guest's.</summary>
    public void Event_ResolveAsGuest()
    {
        if (!Prefs.Instance.LastLoggedInAsNormal)
        {
            Prompt!.Resolve(AuthPrompt.AuthPromptChoice.Guest);
        }
        else if (question is not { IsEnded: false })
        {
            // Reached if no question was asked yet or the last one has ended; during one, a press
            // does nothing.
            question = StartTask(askAboutAccount());
        }
    }

    /// <summary>Whoever has played as a guest is asked first, since the guest's cards don't come along.</summary>
    public void Event_Register()
    {
        if (!Prefs.Instance.HasGuest)
        {
            registration.ShowPlayerRegistrationDialog();
        }
        else if (question is not { IsEnded: false })
        {
            question = StartTask(askAboutGuest());
        }
    }

    private IEnumerator askAboutGuest()
    {
        var prompt = new BinaryPrompt(
            "login.guest.check", "login.panel.create", PromptChoice.ButtonTypes.Blue, "login.continueasguest.android", PromptChoice.ButtonTypes.Green);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, prompt);

        // True stands for the second button, which goes on as the guest.
        if (prompt.Result)
        {
            Prompt!.Resolve(AuthPrompt.AuthPromptChoice.Guest);
        }
        else if (prompt.Resolved)
        {
            // The first button was chosen. A prompt that ends unresolved gets to neither branch,
            // and the sign-in prompt stays as it was.
            registration.ShowPlayerRegistrationDialog();
        }
    }

    private IEnumerator askAboutAccount()
    {
        var prompt = new BinaryPrompt("login.alreadyloggedin.check", "prompt.generic.no", "prompt.generic.yes", dismissChoice: false);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, prompt);

        if (prompt.Result)
        {
            // Comes before resolving, so that whoever acts on the choice finds the credentials
            // already forgotten.
            SaveCredentials.Forget();
            Prompt!.Resolve(AuthPrompt.AuthPromptChoice.Guest);
        }
    }
}
