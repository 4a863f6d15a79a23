using System.Collections;
using vantrel.localization;
using vantrel.preferences;
using vantrel.prompts;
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
    private InputField newPasswordInput1 = null!;

    [Authored]
    private InputField newPasswordInput2 = null!;

    /// <summary>Says what is wrong with the fields.</summary>
    [Authored]
    private Text errorHeader = null!;

    [Authored]
    private DismissablePromptBehaviour parentPrompt = null!;

    private StepTask? saving;

    public void SaveClicked()
    {
        errorHeader.Key = findConflict();

        if (errorHeader.Key.Length == 0 && saving is not { IsEnded: false })
        {
            saving = StartTask(save());
        }
    }

    /// <summary>Who stays signed in does so with the new password.</summary>
    private static void remember(string password)
    {
        if (Prefs.Instance.RememberedPassword.Get().Get().Length > 0)
        {
            Prefs.Instance.RememberedPassword.Set(password);
        }
    }

    private static IEnumerator waitFor(StepTask request)
    {
        yield return request;
    }

    private string findConflict() =>
        oldPasswordInput.Text.Length == 0 ? "landing.passwordchange.oldpasswordblank.label"
        : newPasswordInput1.Text.Length == 0 ? "landing.passwordchange.newpassword1blank.label"
        : newPasswordInput2.Text.Length == 0 ? "landing.passwordchange.newpassword2blank.label"
        : newPasswordInput1.Text != newPasswordInput2.Text ? "landing.passwordchange.newpasswordmismatch.label"
        : "";

    private IEnumerator save()
    {
        var (chosen, isChanged, refusal) = (newPasswordInput1.Text, false, null as string);
        yield return waitFor(Finder.FindOrThrow<VantrelPlatformProvider>().ChangePassword(
            oldPasswordInput.Text, chosen, (success, reason) => (isChanged, refusal) = (success, reason))).WithSpinnerWithoutMessage(VantrelModalScope.Application);

        if (isChanged)
        {
            remember(chosen);
            yield return new DisplayVantrelPrompt(
                VantrelModalScope.Application,
                new OkPrompt("landing.passwordchange.saving.success.body.label", "landing.passwordchange.saving.success.header.label"));
            parentPrompt.Event_Dismiss();
            yield break;
        }

        var reason = refusal is not null && L.Has(refusal) ? L.LT(refusal) : L.LT("error.checkNetwork");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt(
            new UnlocalizedText(L.LT("landing.passwordchange.changeerror.format", reason)), "landing.passwordchange.saving.failure.header.label"));
    }
}
