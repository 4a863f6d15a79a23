using vrk.core.ui.prompts;

namespace vantrel.feedback;

public enum FeedbackPromptChoice
{
    Post = 0,
    Cancel = 1,
}

/// <summary>Asks the player what they think of the game. Whether it was sent is told on top of it.</summary>
public sealed class FeedbackPrompt : ResolvablePrompt<FeedbackPromptChoice>, IYieldablePrompt
{
    public bool YieldsTo(IPrompt otherPrompt) => otherPrompt is not FeedbackPrompt;
}
