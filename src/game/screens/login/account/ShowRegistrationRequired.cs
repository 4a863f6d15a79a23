namespace vantrel.login.account;

/// <summary>For a button that only players who have registered can use.</summary>
public sealed class ShowRegistrationRequired : Component
{
    private StepTask? prompting;

    public void Show()
    {
        if (prompting is not { IsEnded: false })
        {
            prompting = StartTask(new ShowRegistrationRequiredPrompt());
        }
    }
}
