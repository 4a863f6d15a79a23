using vantrel.prompts;

namespace vantrel.demoMode;

/// <summary>Has a control ask visitors for their e-mail address.</summary>
public sealed class DisplayDemoEmailPrompt : Component
{
    [Authored]
    private VantrelModalScope modalScope = VantrelModalScope.Application;

    public void Event_DisplayPrompt() => CommandUtil.Execute(new DisplayVantrelPrompt(modalScope, new DemoEmailPrompt()));
}
