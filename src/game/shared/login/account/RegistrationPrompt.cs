using vantrel.login.data;
using vrk.core.ui.prompts;

namespace vantrel.login.account;

/// <summary>Asks for what a new account needs.</summary>
/// <param name="data">What stands in the fields at first. Afterwards it is what the player has entered, whatever they chose.</param>
public class RegistrationPrompt(PlayerRegistrationFieldData data)
    : ResolvablePrompt<RegistrationPrompt.RegistrationPromptChoice>, IPromptWithData, IDismissablePrompt
{
    public enum RegistrationPromptChoice
    {
        Submit = 0,
        Cancel = 1,
        Login = 2,
        Skip = 3,
    }

    public DataComposition PromptData { get; } = new(data);

    public void Dismiss() => Resolve(RegistrationPromptChoice.Cancel);

    public void UpdateFieldData(string emailAddress, string password, string confirmPassword, string screenName, bool populateScreenNameFromAccount)
    {
        (data.EmailAddressText, data.PasswordText, data.ConfirmPasswordText) = (emailAddress, password, confirmPassword);
        (data.ScreenNameText, data.PopulateScreenNameFromAccount) = (screenName, populateScreenNameFromAccount);
    }
}

/// <summary>The same for a guest who can also go on as one.</summary>
public sealed class RegistrationPrompt_Skip(PlayerRegistrationFieldData data) : RegistrationPrompt(data);
