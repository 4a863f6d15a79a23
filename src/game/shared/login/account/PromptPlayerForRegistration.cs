using System.Collections;
using vantrel.analytics;
using vantrel.localization;
using vantrel.login.data;
using vantrel.navigation;
using vantrel.profile;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.ids;

namespace vantrel.login.account;

/// <summary>
/// Has the player make an account, and comes back with the form until that worked or they give it up. If nobody plays yet, whoever asked
/// signs the player in with what they have entered.
/// </summary>
public sealed class PromptPlayerForRegistration(PlayerRegistrationFieldData? fieldData = null) : Command
{
    /// <summary>In which the server tries out how guests are asked to register.</summary>
    public static readonly ExperimentID Registrations = new("16d49fab-a7f2-427a-8716-c07b31269cd0");

    /// <summary>Those who aren't even asked.</summary>
    public static readonly CohortID Unasked = new("83e9e93c-9f11-4d14-989c-506bb8d8981b");

    private static readonly CohortID onTrial = new("1fbae7cf-0639-4141-a985-c5d3f10d5885");
    private static readonly CohortID haveTo = new("e4597997-e80b-4971-add0-2829fd7ad89b");

    /// <summary>What the player has entered last.</summary>
    public PlayerRegistrationFieldData FieldData { get; private set; } = fieldData ?? new();

    /// <summary>How it ended; submitted only if there is an account now.</summary>
    public RegistrationPrompt.RegistrationPromptChoice PromptChoice { get; private set; } = RegistrationPrompt.RegistrationPromptChoice.Cancel;

    /// <summary>Whether the server lets somebody do as a guest what others can.</summary>
    public static bool IsOptionalFor(AccountComponent account) =>
        account.IsInABTestCohort(Registrations, Unasked) || account.IsInABTestCohort(Registrations, onTrial);

    protected override IEnumerator execute()
    {
        AnalyticsManager.LogSceneChangeMessage("RegistrationPresented");

        while (true)
        {
            FieldData = (PlayerRegistrationFieldData)FieldData.Clone();
            var prompt = canWait() ? new RegistrationPrompt_Skip(FieldData) : new RegistrationPrompt(FieldData);
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, prompt);
            PromptChoice = prompt.Resolved ? prompt.Result : RegistrationPrompt.RegistrationPromptChoice.Cancel;

            if (PromptChoice != RegistrationPrompt.RegistrationPromptChoice.Submit)
            {
                break;
            }

            // Whatever isn't saved on the screen has to be in the guest's account before that becomes a part of another one.
            if (RegisterPlayerAccount.MayMerge && new EndorseSceneTransition() is var leave)
            {
                yield return leave;

                if (!leave.Status.Succeeded)
                {
                    continue;
                }
            }

            AnalyticsManager.LogAnalyticsMessage(new AnalyticsSendRegistration(
                FieldData.ScreenNameText!, FieldData.EmailAddressText!, $"{TextLocalization.CurrentLocale}"));
            var registration = new RegisterPlayerAccount(FieldData.EmailAddressText!, FieldData.PasswordText!, FieldData.ScreenNameText!);
            yield return registration.WithSpinnerWithoutMessage(VantrelModalScope.Application);

            if (registration.Status.Succeeded)
            {
                yield return welcome(registration.AccountMerged);
                break;
            }

            var error = new UnlocalizedText(registration.ErrorMessage);
            yield return new DisplayVantrelPrompt(
                VantrelModalScope.Application,
                registration.ErrorInfoUrl.Length > 0 ? new InfoPrompt(error, registration.ErrorInfoUrl) : new OkPrompt(error));
        }

        AnalyticsManager.LogSceneChangeMessage(PromptChoice switch
        {
            RegistrationPrompt.RegistrationPromptChoice.Submit => "RegistrationSuccess",
            RegistrationPrompt.RegistrationPromptChoice.Login => "RegistrationLogin",
            RegistrationPrompt.RegistrationPromptChoice.Skip => "RegistrationSkipped",
            _ => "RegistrationCancelled",
        });

        if (PromptChoice == RegistrationPrompt.RegistrationPromptChoice.Login && SessionProvider.Find().Initialized)
        {
            yield return new EndorseSceneTransition().ThenMaybe(new Logout());
        }
    }

    private static bool canWait() =>
        Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized && !accounts.Account.IsInABTestCohort(Registrations, haveTo);

    private static IEnumerator welcome(bool isMerged)
    {
        yield return new DisplayVantrelPrompt(
            VantrelModalScope.Application, new OkPrompt(isMerged ? "guest.mergeComplete.message" : "guest.registrationComplete.message"));

        if (isMerged)
        {
            yield return new Logout(savePassword: true);
        }
    }
}
