/*
 * Checks the fields on a click, sends the change to the account service under a spinner and shows
 * how it went. Success, whether reported by that request or by a session message, leads to finish,
 * which stores the new password, tells the player and dismisses the prompt. Failure leads to
 * explain and leaves the dialog open for another try.
 */
using System.Collections;
using vantrel.localization;
using vantrel.prompts;
using vrk.core.input.modules;
using vrk.core.ui.prompts;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.login.account;

/// <summary>Has the player change their password, who must know the old one. The dialog closes once the new one counts.</summary>
public sealed class ChangePasswordDialogController : Component
{
    [Authored]
    private InputField oldPasswordInput = null!;

    [Authored]
    private ChosenPassword password = null!;

    /// <summary>Says what is wrong with the fields.</summary>
    [Authored]
    private Text errorHeader = null!;

    [Authored]
    private DismissablePromptBehaviour parentPrompt = null!;

    private SessionProvider? session;
    private StepTask? saving;

    public void SaveClicked()
    {
        // The old password is checked first, then the new one. An empty key means that no flaw was
        // found, and it also wipes an earlier complaint.
        errorHeader.Key = oldPasswordInput.Text.Length == 0 ? "landing.passwordchange.oldpasswordblank.label" : password.Flaw;

        // True if nothing was started yet or the last run has ended. Further clicks do nothing
        // while a request or its closing message is still open.
        if (errorHeader.Key.Length == 0 && saving is not { IsEnded: false })
        {
            saving = StartTask(save());
        }
    }

    /// <summary>The game server can change it as well, and says so itself.</summary>
    protected override void OnCreated()
    {
        if (Finder.TryFind(out session))
        {
            session.AddListener<PasswordChangeSuccessful>(succeed);
            session.AddListener<PasswordChangeFailed>(fail);
        }
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<PasswordChangeSuccessful>(succeed);
            session.RemoveListener<PasswordChangeFailed>(fail);
        }
    }

    private static IEnumerator explain(string reason)
    {
        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application, new OkPrompt(new UnlocalizedText(reason), "landing.passwordchange.saving.failure.header.label"));
    }

    /// <summary>
    /// Wraps the request in a routine, to which save can attach the spinner.
    /// </summary>
    private static IEnumerator waitFor(StepTask request)
    {
        yield return request;
    }

    private void succeed() => StartTask(finish(password.Text));

    private void fail(PasswordChangeFailed answer) => StartTask(explain(answer.FailureReason?.DisplayText ?? ""));

    private IEnumerator save()
    {
        // The password is copied before the wait, so that finish stores what was sent even if the
        // field changes meanwhile. The callback fills in the other two; if it never runs, they
        // count as a failure without a reason.
        var (chosen, isChanged, refusal) = (password.Text, false, null as string);
        yield return waitFor(Finder.FindOrThrow<VantrelPlatformProvider>().ChangePassword(
            oldPasswordInput.Text, chosen,
            (success, reason) => (isChanged, refusal) = (success, reason))).WithSpinnerWithoutMessage(VantrelModalScope.Application);

        if (isChanged)
        {
            yield return finish(chosen);
            yield break;
        }

        // The refusal is used as a text key only if such a text exists. A null or unknown one, say
        // "abc" without an entry, gives the advice to check the network.
        yield return explain(L.LT("landing.passwordchange.changeerror.format", refusal is not null && L.Has(refusal) ? L.LT(refusal) : L.LT("error.checkNetwork")));

        // It is mostly the wrong one, and nobody sees into which field they write the right one.
        EventSystem.Current.SelectIfAllowed(oldPasswordInput);
    }

    private IEnumerator finish(string chosen)
    {
        // Comes before the message, so the stored password is already replaced while the player
        // still has the prompt open.
        SaveCredentials.ReplacePassword(chosen);
        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application,
            new OkPrompt("landing.passwordchange.saving.success.body.label", "landing.passwordchange.saving.success.header.label"));
        parentPrompt.Event_Dismiss();
    }
}
