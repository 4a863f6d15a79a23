using vrk.core.ui.prompts;

namespace vantrel.match.end;

/// <summary>Nobody is asked any longer whether they give up a match that has ended by itself.</summary>
public sealed class ResignPromptBehaviour : DismissablePromptBehaviour
{
    protected override void OnFrame()
    {
        if (QuitGameMutex.QuitInitiated)
        {
            Event_Dismiss();
        }
    }
}
