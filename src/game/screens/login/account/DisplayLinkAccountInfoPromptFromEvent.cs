using vantrel.prompts;

namespace vantrel.login.account;

/// <summary>Has a control tell guests what an account is good for.</summary>
public sealed class DisplayLinkAccountInfoPromptFromEvent : Component
{
    [Authored]
    private VantrelModalScope modalScope = VantrelModalScope.Application;

    public void Event_LinkInfoPrompt() => CommandUtil.Execute(new DisplayVantrelPrompt(modalScope, new OkPrompt("login.linkaccount.helptext")));
}
