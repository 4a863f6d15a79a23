using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Tells the player something.</summary>
public class OkPrompt : DismissablePrompt, IPromptWithData, IPrefabPrompt
{
    /// <param name="message">What they have to know.</param>
    /// <param name="title">Stands above it.</param>
    /// <param name="buttonLabel">What the button says that closes it; "OK" if nothing else is given.</param>
    /// <param name="buttonType">How the button looks.</param>
    public OkPrompt(
        LocalizedString message,
        LocalizedString? title = null,
        LocalizedString? buttonLabel = null,
        PromptChoice.ButtonTypes buttonType = PromptChoice.ButtonTypes.Green)
    {
        (Message, Title) = (message, title);
        PromptData = PromptTexts.Compose(
            message, title, new PromptButtonsData(new PromptButtonData(buttonLabel ?? "prompt.generic.okay", buttonType, Dismiss)));
    }

    public LocalizedString? Title { get; }

    public LocalizedString Message { get; }

    public DataComposition PromptData { get; }

    public virtual IEnumerable<string> PrefabLookupTags => ["GenericChoicePrompt"];
}
