using System.Collections;
using vantrel.preferences;
using vantrel.profile;
using vantrel.prompts;
using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.login.account;

/// <summary>
/// Reminds guests that they can register, and all others of the mail with which they confirm their address. It goes once they have done
/// something about it.
/// </summary>
public sealed class ShowRegistrationNag : Component
{
    [Authored]
    private SceneObject nag = null!;

    /// <summary>Says what is still to be done.</summary>
    [Authored]
    private Text label = null!;

    [Authored]
    private string nonVrkAccount = "landing.registrationbutton.register";

    [Authored]
    private string emailNotVerified = "landing.registrationbutton.verifyemail";

    private AccountComponent account = null!;
    private StepTask? asking;

    public void Event_ShowPrompt()
    {
        if (asking is not { IsEnded: false })
        {
            asking = StartTask(ask());
        }
    }

    protected override void OnCreated()
    {
        // The session may have ended on the way home.
        Enabled = AccountProvider.Find().Initialized;

        if (Enabled)
        {
            account = AccountProvider.Find().Account;
            follow();
        }
    }

    protected override void OnFrame() => follow();

    private void follow()
    {
        var isGuest = account.IsNonVrkAccount();
        nag.SetActive((isGuest || !account.IsEmailVerified()) && !Prefs.Instance.HasDismissedRegistrationNag.Get());
        label.Key = isGuest ? nonVrkAccount : emailNotVerified;
    }

    private IEnumerator ask()
    {
        if (account.IsNonVrkAccount())
        {
            yield return new PromptPlayerForRegistration();
            yield break;
        }

        var question = new BinaryPrompt("account.email.verify.nag", "prompt.generic.cancel", "account.email.resend.button", dismissChoice: false);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, question);

        if (question.Result)
        {
            yield return new ResendVerifyEmailCommand(account.AccountID);
        }
    }
}
