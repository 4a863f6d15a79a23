namespace vantrel.login.account;

/// <summary>For a button that only players who have registered can use.</summary>
public sealed class ShowRegistrationRequired : Component
{
    private ShowRegistrationRequiredPrompt? prompting;

    public void Show()
    {
        if (prompting is not { Completed: false })
        {
            CommandUtil.Execute(prompting = new ShowRegistrationRequiredPrompt());
        }
    }
}
