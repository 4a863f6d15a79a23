using System.Collections;
using vantrel.demoMode;
using vantrel.login.account;
using vantrel.login.data;
using vantrel.localization;
using vantrel.preferences;
using vantrel.prompts;
using vrk.core.networking;
using vrk.engine.ui;

namespace vantrel.login;

/// <summary>
/// Has the account service send a link with which the player can choose a new password. That needs their name. The server inside the game knows that
/// the player sits before it: they choose the password at once.
/// </summary>
public sealed class ForgotPasswordButton : Component
{
    [Authored]
    private Selectable button = null!;

    [Authored]
    private InputField username = null!;

    private StepTask? request;

    /// <summary>
    /// What proves to the server that its own player asks; empty where it could only send a link. Visitors of a demonstration aren't those whose accounts
    /// it has.
    /// </summary>
    public static string OwnerKey => DemoMode.Activated ? "" : Prefs.Instance.OwnerKey;

    /// <summary>The player has a new password, which is given with their name.</summary>
    [Authored]
    public SceneEvent<LoginData> OnRecovered { get; } = new();

    public void ForgotPassword()
    {
        if (request is not { IsEnded: false })
        {
            request = StartTask(recover(username.FinalText));
        }
    }

    protected override void OnFrame() => button.Interactable = username.FinalText.Length > 0 && request is not { IsEnded: false };

    private static IEnumerator tell(string message, string title)
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt(message, title));
    }

    private IEnumerator recover(string name)
    {
        var (service, key) = (Prefs.Instance.PlatformAuthURL.Get().Get(), OwnerKey);
        var recovery = new HttpGetRequest(
            $"{service}/account/v1/vantrel/recoverPassword?username={Uri.EscapeDataString(name)}&locale={TextLocalization.CurrentLocale}",
            key.Length > 0 ? new Dictionary<string, string> { ["Authorization"] = $"Bearer {key}" } : null);

        yield return recovery.WithSpinnerWithoutMessage(VantrelModalScope.Application);

        // Whether there is such an account is nobody's business, but a service that fails sends nothing.
        var response = recovery.Response;

        if (response.HasNetworkError || response.Code >= 500)
        {
            Log.Error($"Error trying to recover password: {response.ErrorMessage}");
            yield return tell("error.checkNetwork", "dialog.error.title");
        }
        else if (key.Length > 0 && response is { Success: true, Text: { Length: > 0 } proof })
        {
            yield return choose(service, name, proof);
        }
        else
        {
            yield return tell("passwordRecovery.body", "passwordRecovery.title");
        }
    }

    private IEnumerator choose(string service, string name, string proof)
    {
        var prompt = new NewPasswordPrompt(name);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Application, prompt);

        if (prompt.Result is not { Length: > 0 } password)
        {
            yield break;
        }

        var change = new SubmitWWWPostingJSON($"{service}/account/v1/vantrel/newPassword", new OrderedDictionary<string, string>
        {
            ["username"] = name,
            ["proof"] = proof,
            ["new_password"] = password,
        });
        yield return change.WithSpinnerWithoutMessage(VantrelModalScope.Application);

        if (change.Success)
        {
            OnRecovered.Invoke(new LoginData(name, password));
        }
        else
        {
            yield return tell(
                change.Response is { HasHttpError: true, Text: { } reason } && L.Has(reason) ? reason : "error.checkNetwork",
                "landing.passwordchange.saving.failure.header.label");
        }
    }
}
