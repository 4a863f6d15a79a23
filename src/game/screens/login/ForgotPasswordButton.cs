using System.Collections;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.networking;
using vrk.engine.ui;

namespace vantrel.login;

/// <summary>Has the account service send a link with which the player can choose a new password. That needs their name.</summary>
public sealed class ForgotPasswordButton : Component
{
    [Authored]
    private Selectable button = null!;

    [Authored]
    private InputField username = null!;

    private StepTask? request;

    public void ForgotPassword()
    {
        if (request is not { IsEnded: false })
        {
            request = StartTask(recover(username.Text));
        }
    }

    protected override void OnFrame() => button.Interactable = username.Text.Length > 0 && request is not { IsEnded: false };

    private static IEnumerator recover(string name)
    {
        var address = $"{Prefs.Instance.PlatformAuthURL.Get().Get()}/account/v1/vantrel/recoverPassword"
            + $"?username={Uri.EscapeDataString(name)}&locale={TextLocalization.CurrentLocale}";
        var recovery = new HttpGetRequest(address);

        yield return recovery.WithSpinnerWithoutMessage(VantrelModalScope.Application);

        // Whether there is such an account is nobody's business, but a service that fails sends nothing.
        var response = recovery.Response;
        var isAnswered = !response.HasNetworkError && response.Code < 500;

        if (!isAnswered)
        {
            Log.Error($"Error trying to recover password: {response.ErrorMessage}");
        }

        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application,
            isAnswered ? new OkPrompt("passwordRecovery.body", "passwordRecovery.title") : new OkPrompt("error.checkNetwork", "dialog.error.title"));
    }
}
