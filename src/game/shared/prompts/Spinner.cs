using vantrel.data;
using vrk.core.data.composition;
using vrk.core.localization;
using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Has the player wait. Other spinners come on top of it, all else waits too.</summary>
public class Spinner : IPromptWithData, IYieldablePrompt
{
    public Spinner(LocalizedString? message = null, LocalizedString? title = null)
    {
        (ShownMessage, ShownTitle) = (message, title);

        if (message is not null)
        {
            PromptData.Add(new BasicDescription(message.DisplayText));
        }

        if (title is not null)
        {
            PromptData.Add(new BasicName(title.DisplayText));
        }
    }

    public DataComposition PromptData { get; } = new(2);

    public bool Resolved { get; private set; }

    /// <summary>Whether the player can see it.</summary>
    public bool HasDisplayed { get; set; }

    public LocalizedString? ShownMessage { get; }

    public LocalizedString? ShownTitle { get; }

    public void Stop() => Resolved = true;

    public virtual bool YieldsTo(IPrompt otherPrompt) => otherPrompt is Spinner;
}
