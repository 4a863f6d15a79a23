using System.Collections;
using vantrel.preferences;
using vantrel.profile;
using vantrel.prompts;
using vrk.core.account;

namespace vantrel.login.account;

/// <summary>For a button that reminds players of what is still to be done: guests register, others confirm their address.</summary>
public sealed class ShowCreateAccountPromptFromEvent : Component
{
    private StepTask? asking;

    /// <param name="showAccountDialogOnCancel">Whether guests who don't want to register see what else they can do.</param>
    public void Event_ShowPrompt(bool showAccountDialogOnCancel = false)
    {
        if (asking is not { IsEnded: false })
        {
            asking = StartTask(ask(AccountProvider.Find().Account, showAccountDialogOnCancel));
        }
    }

    private static IEnumerator ask(AccountComponent account, bool showAccountDialogOnCancel)
    {
        if (account.IsNonVrkAccount())
        {
            yield return new ShowCreateAccountPrompt(showAccountDialogOnCancel);
        }
        else if (!account.IsEmailVerified())
        {
            var words = new LocalizedString("account.email.verify.nag", account.Username);
            var question = new BinaryPrompt(words, "prompt.generic.cancel", "account.email.resend.button", dismissChoice: false);
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

            if (question.Result)
            {
                yield return new ResendVerifyEmailCommand(account.AccountID);
            }
        }
    }
}
