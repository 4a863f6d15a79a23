using vrk.core.ui.prompts;

namespace vantrel.feedback;

/// <summary>The form in which the player writes to the makers of the game.</summary>
public sealed class FeedbackPromptBehaviour : ResolvablePromptBehaviour<FeedbackPromptChoice>
{
    public void Event_Resolve_Post() => Event_Resolve(FeedbackPromptChoice.Post);

    public void Event_Resolve_Cancel() => Event_Resolve(FeedbackPromptChoice.Cancel);
}
