using vantrel.prompts;

namespace vantrel.feedback;

/// <summary>For a button with which the player writes to the makers of the game.</summary>
public sealed class DisplayFeedbackPrompt : Component
{
    [Authored]
    private VantrelModalScope modalScope = VantrelModalScope.Application;

    public void Event_DisplayPrompt() => CommandUtil.Execute(new DisplayVantrelPrompt(modalScope, new FeedbackPrompt()));
}
