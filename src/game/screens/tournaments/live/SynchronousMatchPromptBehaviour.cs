using vantrel.navigation;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.live;

/// <summary>For the buttons with which the player goes into a match that waits for them, or not yet.</summary>
public sealed class SynchronousMatchPromptBehaviour : PromptBehaviour<SynchronousMatchPrompt>
{
    public void Event_QueueForMatch()
    {
        if (Prompt!.ReadyCommand.Started)
        {
            return;
        }

        InterruptableScreenFlowCommand.InterruptAll();
        CommandUtil.Execute(Prompt.ReadyCommand);
        Prompt.Resolved = true;
    }

    public void Event_Dismiss() => Prompt!.Resolved = true;
}
