using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Has the player wait. Other spinners come on top of it, all else waits too.</summary>
public class Spinner(LocalizedString? message = null, LocalizedString? title = null) : IPromptWithData, IYieldablePrompt
{
    public DataComposition PromptData { get; } = PromptTexts.Compose(message, title);

    public bool Resolved { get; private set; }

    /// <summary>Whether the player can see it.</summary>
    public bool HasDisplayed { get; set; }

    public LocalizedString? ShownMessage { get; } = message;

    public LocalizedString? ShownTitle { get; } = title;

    public void Stop() => Resolved = true;

    public virtual bool YieldsTo(IPrompt otherPrompt) => otherPrompt is Spinner;
}
