using vrk.core.ui.prompts;

namespace vantrel.tournaments.live;

/// <summary>For the buttons with which the player goes into a match that waits for them, or not yet.</summary>
public sealed class SynchronousMatchPromptBehaviour : PromptBehaviour<SynchronousMatchPrompt>
{
    public void Event_QueueForMatch() => Prompt!.Accept();

    public void Event_Dismiss() => Prompt!.Resolved = true;
}
