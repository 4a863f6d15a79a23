using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Has a button for each of its choices.</summary>
public class GenericChoicePrompt<TChoice> : ChoicePrompt<TChoice>, IPromptWithData, IPrefabPrompt, IDismissablePrompt
    where TChoice : PromptChoice
{
    /// <summary>The answer of a player who closes it. Without one it can't be closed.</summary>
    protected TChoice? dismissChoice;

    public GenericChoicePrompt(LocalizedString message, IReadOnlyList<TChoice> validChoices, LocalizedString? title = null)
        : base(validChoices)
    {
        (Message, Title) = (message, title);
        PromptData = PromptTexts.Compose(
            message,
            title,
            new PromptButtonsData(validChoices.Select(choice => new PromptButtonData(choice, () => Resolve(choice)))));
    }

    public LocalizedString Message { get; }

    public LocalizedString? Title { get; }

    public virtual IEnumerable<string> PrefabLookupTags => ["GenericChoicePrompt"];

    public DataComposition PromptData { get; }

    public virtual void Dismiss()
    {
        if (dismissChoice is not null)
        {
            Resolve(dismissChoice);
        }
    }
}
