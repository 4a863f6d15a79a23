using System.Collections;
using vantrel.login.data;

namespace vantrel.login.account;

/// <summary>For a button with which the player makes an account. The form keeps what was written the last time.</summary>
public sealed class GoToPlayerRegistration : Component
{
    private PlayerRegistrationFieldData? fieldData;
    private StepTask? asking;

    /// <summary>There is an account now, with the name and the password that are given.</summary>
    [Authored]
    public SceneEvent<LoginData> OnRegistered { get; } = new();

    public void ShowPlayerRegistrationDialog()
    {
        if (asking is not { IsEnded: false })
        {
            asking = StartTask(ask());
        }
    }

    private IEnumerator ask()
    {
        var registration = new PromptPlayerForRegistration(fieldData);
        yield return registration;
        fieldData = registration.FieldData;

        if (registration.PromptChoice == RegistrationPrompt.RegistrationPromptChoice.Submit)
        {
            OnRegistered.Invoke(new LoginData(fieldData.EmailAddressText!, fieldData.PasswordText!));
        }
    }
}
